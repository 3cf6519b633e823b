export { TradingSettingsPage as default } from '@/features/trading/setup/TradingSettingsPage';
