import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { fillAbsent } from '@/core/api/fillAbsent';
import { pathSegment } from '@/core/api/pathSegment';
import type { CatalogueProposalResource } from '@/core/navigation/routes';
import { keptOnceRead } from '@/core/query/keptOnceRead';
import { Proposal } from '@/domain/enums/proposals';
import type { CreationProposalStatus, PageWithRights } from '@/domain/records/proposals';

/** Names both a kind's path and the family of its cached lists. */
export const getCollectionName = (resource: CatalogueProposalResource) => `${resource}s`;

export const getRecordPath = (resource: CatalogueProposalResource, id: string) =>
  `/${getCollectionName(resource)}/${pathSegment(id)}`;

const albumDefaults = { type: '', releaseDate: '' };

/** An album may come without a type or a date. Other records stay as they are. */
export const fillRecord = <Fields extends object>(record: Fields): Fields =>
  'releaseDate' in record ? (fillAbsent<object>(record, albumDefaults) as Fields) : record;

export const EDIT_CONTEXT_KEY = 'catalogue-proposal-edit-context';

/**
 * The record whose proposal is edited, by its public id; a POB by its id. Ends with its screen: a kept one would reopen
 * the form with a revision that the service refuses.
 */
export const useCatalogProposalEditContext = <Stored extends object>(
  resource: CatalogueProposalResource,
  id: string | undefined,
) =>
  useQuery({
    queryKey: [EDIT_CONTEXT_KEY, resource, id],
    queryFn: async ({ signal }) => {
      if (!id) throw new Error('A resource id is required to edit a proposal');
      const params = { includeProposed: true };
      return fillRecord((await apiClient.get<Stored>(getRecordPath(resource, id), { params, signal })).data);
    },
    enabled: Boolean(id),
    gcTime: 0,
  });

const kindNames = { album: 'Album', artist: 'Artist', member: 'Member', label: 'Label', pob: 'POB' };

/** Whether a new record of the collector's is published at once. For albums and members it depends on the artists. */
export function useCreationRights(resource: CatalogueProposalResource, artistIds?: readonly string[]) {
  const collection = getCollectionName(resource);
  const ids = artistIds && [...new Set(artistIds)].sort();
  return useQuery({
    queryKey: [collection, 'creation-proposal-status', ...(ids ? [ids] : [])],
    queryFn: async ({ signal }): Promise<CreationProposalStatus> => {
      const params = { includeCreationProposalStatus: true, fromArtistIds: ids?.join(','), page: 0, pageSize: 1 };
      const { data } = await apiClient.get<PageWithRights>(`/${collection}`, { params, signal });
      const status = data.creationProposalStatus;
      if (status === Proposal.Approved || status === Proposal.Proposed) return status;
      throw new Error(`${kindNames[resource]} creation permissions could not be determined`);
    },
    enabled: resource !== 'album' || Boolean(ids?.length),
    ...keptOnceRead,
  });
}

export type CreationRights = ReturnType<typeof useCreationRights>;
