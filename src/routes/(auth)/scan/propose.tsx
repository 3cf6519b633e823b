export { ProposeScreen as default } from '@/features/scan/quick-scan/propose/ProposeScreen';
