export { ChangeAppIconPage as default } from '@/features/settings/app-icon/ChangeAppIconPage';
