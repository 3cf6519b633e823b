export { CatalogueProposalRoute as default } from '@/features/proposals/entry/CatalogueProposalRoute';
