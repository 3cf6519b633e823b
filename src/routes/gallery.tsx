export { GalleryRoute as default } from '@/shell/gallery/GalleryRoute';
