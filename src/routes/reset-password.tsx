export { ResetPasswordPage as default } from '@/features/auth/password-reset/ResetPasswordPage';
