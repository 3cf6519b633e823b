export { RegisterPage as default } from '@/features/auth/registration/RegisterPage';
