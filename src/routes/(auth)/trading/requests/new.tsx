export { TradeProposalComposerPage as default } from '@/features/trading/composer/TradeProposalComposerPage';
