export { DailyChallengeScreen as default } from '@/features/games/daily/screen/DailyChallengeScreen';
