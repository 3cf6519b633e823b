export { SessionsPage as default } from '@/features/settings/account/sessions/SessionsPage';
