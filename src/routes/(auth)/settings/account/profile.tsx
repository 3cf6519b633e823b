export { EditProfilePage as default } from '@/features/settings/profile/EditProfilePage';
