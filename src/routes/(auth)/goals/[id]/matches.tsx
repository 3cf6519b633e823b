export { GoalMatchesPage as default } from '@/features/library/goals/GoalMatchesPage';
