export { ForgotPasswordPage as default } from '@/features/auth/password-reset/ForgotPasswordPage';
