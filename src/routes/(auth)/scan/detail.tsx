export { ScanDetailScreen as default } from '@/features/scan/quick-scan/ScanDetailScreen';
