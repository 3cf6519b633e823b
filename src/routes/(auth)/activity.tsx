export { ActivityPage as default } from '@/features/social/activity/ActivityPage';
