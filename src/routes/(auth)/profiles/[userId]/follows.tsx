export { FollowsPage as default } from '@/features/social/follows/FollowsPage';
