export { AuthEntryPage as default } from '@/features/auth/AuthEntryPage';
