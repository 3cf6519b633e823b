export { ArtistDetailPage as default } from '@/features/catalogue/artist/ArtistDetailPage';
