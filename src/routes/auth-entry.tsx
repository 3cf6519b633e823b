export { AuthEntryPage as default } from '@/features/auth/entry/AuthEntryPage';
