export { OfflineSettingsPage as default } from '@/features/offline/hd/OfflineSettingsPage';
