/*
 * Sends a change to a card, either straight to the card or as a proposal for review, and tells
 * which of the two happened. The direct way is tried first if the caller allows it.
 */
import { useMutation } from '@tanstack/react-query';
import { hasStatus } from '@/core/api/ApiError';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { type RetryableClient, useRetryableClient } from '@/core/api/useRetryableClient';
import type { PhotocardChangePayload } from '@/domain/records/proposals';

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
      // Only a refusal leads on to a proposal. Any other failure, such as a lost answer, leaves
      // open whether the change was applied.
      if (!hasStatus(error, 403)) throw error;
    }
  }
  const proposal = { entityType: 'photocard', entityId: photocardId, proposedPayload: payload };
  await post('/users/change-proposals', proposal);
  // With `canTryDirectApply` set, this line is reached only after a 403.
  return canTryDirectApply ? 'forbidden' : 'proposed';
}

export function useChangePhotocard() {
  const client = useRetryableClient();
  return useMutation({ mutationFn: (change: Change) => sendChange(client, change) });
}
