import type { QueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';

/** A completed game of any kind moves the streak and may unlock a badge. */
export function invalidateGameRewards(queryClient: QueryClient, userId: string | undefined): void {
  void queryClient.invalidateQueries({ queryKey: queryKeysV3.games.profile(userId) });
  void queryClient.invalidateQueries({ queryKey: queryKeysV3.userBadges.user(userId) });
}
