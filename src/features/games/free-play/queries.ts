/*
 * Reads the games profile and the active attempt through the query cache, under keys that carry
 * the user's id, so accounts don't share entries. Nothing is fetched until someone is signed in.
 * Mutations write the active attempt into the same entry through setActiveAttempt.
 */
import { type QueryClient, useQuery } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { GameAttempt } from '@/domain/records/games';
import { gamesApi } from './api';

export function useGamesProfile() {
  const userId = useSignedInUserId();
  return useQuery({
    queryKey: queryKeysV3.games.profile(userId),
    queryFn: ({ signal }) => gamesApi.getProfile(signal),
    enabled: !!userId,
  });
}

/**
 * Asks again on each mount even if an attempt is cached, because it may have been continued or
 * ended on another device.
 */
export function useActiveGameAttempt() {
  const userId = useSignedInUserId();
  return useQuery({
    queryKey: queryKeysV3.games.activeAttempt(userId),
    queryFn: ({ signal }) => gamesApi.getActiveAttempt(signal),
    enabled: !!userId,
    staleTime: 0,
    refetchOnMount: 'always',
  });
}

/** A read that is still under way is dropped first: landing later, it would bring back a game that is over. */
export async function setActiveAttempt(
  queryClient: QueryClient,
  userId: string | undefined,
  attempt: GameAttempt | null,
) {
  const queryKey = queryKeysV3.games.activeAttempt(userId);
  await queryClient.cancelQueries({ queryKey });
  queryClient.setQueryData(queryKey, attempt);
}
