import type { QueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';

/** Refreshes, in the background, the lists in which a newly proposed or changed card appears. */
export function invalidateProposedPhotocards(queryClient: QueryClient): void {
  void queryClient.invalidateQueries({ queryKey: queryKeysV3.photocard.all() });
  void queryClient.invalidateQueries({ queryKey: queryKeysV3.proposals.mine() });
}
