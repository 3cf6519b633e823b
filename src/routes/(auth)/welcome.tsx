export { WelcomePage as default } from '@/features/auth/onboarding/WelcomePage';
