export { TradingPage as default } from '@/features/trading/hub/TradingPage';
