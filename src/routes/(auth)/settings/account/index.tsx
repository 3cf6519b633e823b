export { AccountSettingsPage as default } from '@/features/settings/account/AccountSettingsPage';
