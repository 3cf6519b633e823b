export { PhotocardCommunityStatusPage as default } from '@/features/social/follows/PhotocardCommunityStatusPage';
