export { ExplorePage as default } from '@/features/catalogue/explore/ExplorePage';
