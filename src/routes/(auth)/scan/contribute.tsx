export { ContributeScreen as default } from '@/features/scan/batch/ContributeScreen';
