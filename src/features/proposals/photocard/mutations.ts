import { type QueryClient, useMutation } from '@tanstack/react-query';
import { hasStatus } from '@/core/api/ApiError';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import type { RetryableClient } from '@/core/api/useRetryableClient';
import { queryKeysV3 } from '@/core/query/keys';
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import { refreshQueries } from '../mutations';

/** "forbidden": it went to review because the service would not apply it at once. */
type ChangeOutcome = 'applied' | 'proposed' | 'forbidden';

type Change = { photocardId: string; payload: PhotocardChangePayload; canTryDirectApply: boolean };

async function sendChange(
  { post }: RetryableClient,
  { photocardId, payload, canTryDirectApply }: Change,
): Promise<ChangeOutcome> {
  if (canTryDirectApply) {
    try {
      await apiClient.patch(`/photocards/${pathSegment(photocardId)}`, payload);
      return 'applied';
    } catch (error) {
      if (!hasStatus(error, 403)) throw error;
    }
  }
  const proposal = { entityType: 'photocard', entityId: photocardId, proposedPayload: payload };
  await post('/users/change-proposals', proposal);
  return canTryDirectApply ? 'forbidden' : 'proposed';
}

export const useChangePhotocard = (client: RetryableClient) =>
  useMutation({ mutationFn: (change: Change) => sendChange(client, change) });

export const invalidatePhotocardMutationQueries = (queryClient: QueryClient): Promise<void> =>
  refreshQueries(
    queryClient,
    [queryKeysV3.photocard.all(), queryKeysV3.proposals.mine()],
    'use-photocard-edit-proposal-actions.queryClient',
  );
