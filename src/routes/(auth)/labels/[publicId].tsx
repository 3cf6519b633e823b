export { LabelDetailPage as default } from '@/features/catalogue/label/LabelDetailPage';
