import type { CollectionGoal } from '@/domain/records/goals';

type Counts = Pick<CollectionGoal, 'owned' | 'total'>;

export const getGoalPercentage = ({ owned, total }: Counts): number =>
  total > 0 ? Math.round((100 * owned) / total) : 0;

/** Not by the percentage, which rounds 199 of 200 up to 100. */
export const isGoalComplete = ({ owned, total }: Counts): boolean => total > 0 && owned === total;
