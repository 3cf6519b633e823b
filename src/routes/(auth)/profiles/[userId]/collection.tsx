export { UserCollectionPage as default } from '@/features/social/user-collection/UserCollectionPage';
