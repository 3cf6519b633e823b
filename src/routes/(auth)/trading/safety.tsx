export { TradingSafetyPage as default } from '@/features/trading/requests/TradingSafetyPage';
