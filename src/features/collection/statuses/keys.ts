/*
 * Builds the keys for cached statuses, waiting changes and community numbers. They run from
 * general to specific, since TanStack Query matches by prefix: invalidating a shorter key reaches
 * the longer ones that begin with it.
 */
import { queryKeysV3 } from '@/core/query/keys';
import type { CardStatus } from '@/domain/enums/photocards';

type UserId = string | undefined;

const { all } = queryKeysV3.userPhotocards;

/** The user stands before the card, so that one prefix reaches all statuses of one user. */
export const userPhotocardKeys = {
  all,
  disabled: () => [...all(), 'disabled'] as const,
  statusesOfUser: (userId: UserId) => [...all(), 'statuses', userId] as const,
  statuses: (photocardId: string, userId: UserId) => [...all(), 'statuses', userId, photocardId] as const,
  statusesBatchRoot: () => [...all(), 'statuses-batch'] as const,
  statusesBatchesOfUser: (userId: UserId) => [...all(), 'statuses-batch', userId] as const,
  // The id list has to stay one element at the very end: `cancelStatusQueries` takes it with
  // `at(-1)` to see whether a batch holds a given card.
  statusesBatch: (photocardIds: readonly string[], userId: UserId) =>
    [...all(), 'statuses-batch', userId, photocardIds] as const,
  changes: (photocardId: string | undefined, userId: UserId) => [...all(), 'changes', userId, photocardId] as const,
  communityStats: (photocardId = '') => [...all(), 'community-stats', photocardId] as const,
  communityUsersRoot: () => [...all(), 'community-users'] as const,
  communityUsers: (photocardId: string | undefined, status: CardStatus) =>
    [...all(), 'community-users', photocardId ?? '', status] as const,
};
