/*
 * Sends a proposal: uploads the cover if there is one, builds the body with the image key it got,
 * then creates or edits the record. On success, the cached queries that may show the record are
 * marked stale. The upload has to come first because the body is built from its key.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import type { CatalogueProposalResource } from '@/core/navigation/routes';
import { queryKeysV3 } from '@/core/query/keys';
import type { Proposal } from '@/domain/enums/proposals';
import { uploadScanImage } from '@/features/scan/photos/uploadScanImage';
import type { PickedImage } from '@/platform/image-picker/types';
import { DUPLICATES_KEY } from './duplicates/queries';
import { EDIT_CONTEXT_KEY, getCollectionName, getRecordPath } from './queries';

type Submission = { cover: PickedImage | null; buildBody: (imageKey: string | null) => object };
type Answer = { proposal?: Proposal } | null;

/**
 * Keys match by prefix, element by element: 'albums' covers that kind's lists and its creation
 * rights, but not 'album', which needs its own entry. DUPLICATES_KEY alone covers the duplicate
 * searches of all kinds and names.
 */
const getAffectedKeys = (resource: CatalogueProposalResource) => [
  [getCollectionName(resource)],
  ['artist'],
  ['album'],
  ['member'],
  ['label'],
  [EDIT_CONTEXT_KEY, resource],
  [DUPLICATES_KEY],
  queryKeysV3.search.catalog(),
  ['search', 'global'],
  queryKeysV3.proposals.mine(),
];

/** A cover goes up only once, however often the request after it fails. */
const imageKeys = new WeakMap<PickedImage, string>();

/**
 * The key is remembered by the image object itself, so a retry with the same object skips the
 * upload, while picking again gives a new object and a new upload. A failed upload throws before
 * anything is stored.
 */
async function uploadCover(cover: PickedImage, resource: CatalogueProposalResource): Promise<string> {
  if (resource === 'pob') throw new Error('POB proposals do not support images');
  const imageKey = imageKeys.get(cover) ?? (await uploadScanImage(cover, resource)).imageKey;
  imageKeys.set(cover, imageKey);
  return imageKey;
}

/** Creates a record, or edits the one of `editId`. All that shows it is read again in the background. */
export function useCatalogProposalMutation(resource: CatalogueProposalResource, editId?: string) {
  const queryClient = useQueryClient();
  const { post, patch } = useRetryableClient();

  return useMutation({
    mutationFn: async ({ cover, buildBody }: Submission) => {
      // Without a cover, buildBody gets null and nothing is uploaded.
      const body = buildBody(cover && (await uploadCover(cover, resource)));
      const { data } = editId
        ? await patch<Answer>(getRecordPath(resource, editId), body)
        : await post<Answer>(`/${getCollectionName(resource)}`, body);
      return data;
    },
    onSuccess() {
      // The refetches are not awaited, so the submission ends without waiting for them.
      for (const queryKey of getAffectedKeys(resource)) void queryClient.invalidateQueries({ queryKey });
    },
  });
}
