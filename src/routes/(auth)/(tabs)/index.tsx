export { UpcomingPage as default } from '@/shell/UpcomingPage';
