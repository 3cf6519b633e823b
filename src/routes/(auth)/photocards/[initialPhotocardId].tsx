export { PhotocardCarouselPage as default } from '@/features/viewer/PhotocardCarouselPage';
