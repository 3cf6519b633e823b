export { UpcomingProfilePage as default } from '@/shell/UpcomingProfilePage';
