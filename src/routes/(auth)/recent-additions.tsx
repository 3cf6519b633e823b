export { RecentAdditionsPage as default } from '@/features/catalogue/explore/RecentAdditionsPage';
