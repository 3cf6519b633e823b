export { TradingRequests as default } from '@/features/trading/requests/TradingRequests';
