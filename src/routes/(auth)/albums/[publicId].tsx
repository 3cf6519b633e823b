export { AlbumDetailPage as default } from '@/features/catalogue/album/AlbumDetailPage';
