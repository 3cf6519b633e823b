export { GoalScreen as default } from '@/features/library/goals/detail/GoalScreen';
