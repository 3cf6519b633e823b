export { DropZoneScreen as default } from '@/features/scan/drop-zone/DropZoneScreen';
