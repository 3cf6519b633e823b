export { ScanProposalsScreen as default } from '@/features/proposals/mine/ScanProposalsScreen';
