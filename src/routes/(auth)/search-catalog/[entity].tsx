export { SearchCatalogPage as default } from '@/features/catalogue/search/by-kind/SearchCatalogPage';
