export { MemberDetailPage as default } from '@/features/catalogue/member/MemberDetailPage';
