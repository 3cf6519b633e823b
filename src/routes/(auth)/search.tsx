export { SearchPage as default } from '@/features/catalogue/search/SearchPage';
