export { GoalWantPage as default } from '@/features/library/goals/wants/GoalWantPage';
