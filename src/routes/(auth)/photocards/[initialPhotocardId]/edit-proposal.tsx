export { PhotocardEditProposalScreen as default } from '@/features/proposals/photocard/PhotocardEditProposalScreen';
