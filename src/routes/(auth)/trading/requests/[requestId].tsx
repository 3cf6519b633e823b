export { TradeRequestDetailPage as default } from '@/features/trading/requests/TradeRequestDetailPage';
