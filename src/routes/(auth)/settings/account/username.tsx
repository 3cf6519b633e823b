export { ChangeUsernamePage as default } from '@/features/settings/account/ChangeUsernamePage';
