import type { QueryClient } from '@tanstack/react-query';
import { captureMobileException } from '@/core/errors/capture';
import { queryKeysV3 } from '@/core/query/keys';

/** Refreshes, in the background, the lists in which a newly proposed card appears. */
export function invalidateProposedPhotocards(queryClient: QueryClient, operation: string): void {
  for (const queryKey of [queryKeysV3.photocard.all(), queryKeysV3.proposals.mine()]) {
    queryClient.invalidateQueries({ queryKey }).catch((error: unknown) => captureMobileException(error, { operation }));
  }
}
