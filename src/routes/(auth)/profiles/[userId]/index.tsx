export { ProfilePage as default } from '@/features/social/profile/ProfilePage';
