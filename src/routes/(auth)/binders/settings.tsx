export { BinderSettingsPage as default } from '@/features/library/binders/BinderSettingsPage';
