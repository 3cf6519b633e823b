import { useQuery } from '@tanstack/react-query';
import { hasStatus } from '@/core/api/ApiError';
import { apiClient } from '@/core/api/client';
import { Proposal } from '@/domain/enums/proposals';
import type { Artist } from '@/domain/records/catalogue';
import { getRecordPath } from '../frame/queries';
import type { LinkedRecord } from '../frame/readiness';

async function fetchUsableArtist(artistId: string, signal: AbortSignal): Promise<LinkedRecord | null> {
  try {
    const params = { includeProposed: true };
    const { data } = await apiClient.get<Artist>(getRecordPath('artist', artistId), { params, signal });
    const { id, name, proposal } = data;
    return proposal === Proposal.Approved || proposal === Proposal.Proposed ? { id, name, proposal } : null;
  } catch (error) {
    // Also the answer for a withdrawn artist; no retry would ever open the form.
    if (hasStatus(error, 404)) return null;
    throw error;
  }
}

/** The artists that a link names, in its order, without those that nothing can be linked to. */
export const useCatalogueEntryArtists = (artistIds: string[]) =>
  useQuery({
    queryKey: ['catalogue-proposal-entry-artists', artistIds],
    queryFn: async ({ signal }) => {
      const artists = await Promise.all(artistIds.map((id) => fetchUsableArtist(id, signal)));
      return artists.filter((artist) => artist !== null);
    },
    enabled: artistIds.length > 0,
  });
