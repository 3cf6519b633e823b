export { GoalsScreen as default } from '@/features/library/goals/GoalsScreen';
