/*
 * Fetches the patch notes and turns a null body into an empty list, which the page can tell from
 * missing data.
 */
import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import type { ListedPatchNote } from '@/domain/records/releases';

export function usePatchNotes() {
  return useQuery({
    queryKey: queryKeysV3.patchNotes.all(),
    queryFn: async ({ signal }) =>
      (await apiClient.get<ListedPatchNote[] | null>('/patch-notes', { signal })).data ?? [],
  });
}
