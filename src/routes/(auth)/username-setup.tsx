export { UsernameSetupPage as default } from '@/features/auth/onboarding/UsernameSetupPage';
