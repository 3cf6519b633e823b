export { ChangePasswordPage as default } from '@/features/settings/account/password/ChangePasswordPage';
