/*
 * Posts a card as a chat message and deals with the outcome. The request carries an id that stays
 * tied to the message until an answer arrives. After that, a success is tracked, refreshes the
 * lists it has changed and shows a toast, while an error shows a toast with its reason.
 */
import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { trackCustomEvent } from '@/core/analytics/track';
import { apiClient } from '@/core/api/client';
import { useRetryId } from '@/core/api/useRetryId';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { queryKeysV3 } from '@/core/query/keys';
import type { PhotocardMessageResult } from '@/domain/records/chat';
import { useSingleMutation } from '@/ui/forms/useSingleMutation';
import { useToast } from '@/ui/toast/useToast';
import { getChatSendErrorKey } from '../messages/getChatSendErrorKey';
import { dmRecipientsQueryRoot } from './queries';

/**
 * Query keys match by their beginning, so the recipients' root covers the lists of all search
 * terms.
 */
const invalidatePhotocardSendQueries = (queryClient: QueryClient) =>
  Promise.all([
    queryClient.invalidateQueries({ queryKey: queryKeysV3.chat.conversations() }),
    queryClient.invalidateQueries({ queryKey: dmRecipientsQueryRoot }),
  ]);

/** Sends a card and tells how it went, also when the sheet is gone by then. */
export function useSendPhotocard(photocardId: string, contextSource: string) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const queryClient = useQueryClient();
  const { getId, endId } = useRetryId();

  return useSingleMutation({
    mutationFn: async ({ recipientId, note }: { recipientId: string; note: string }) => {
      // A note of nothing but blanks becomes undefined, which JSON leaves out of the body.
      const message = { photocardId, recipientId, note: note.trim() || undefined };
      const body = { ...message, clientMessageId: getId(message) };
      const { data } = await apiClient.post<PhotocardMessageResult>('/chat/photocard-messages', body);
      // Reached once the server has accepted the message. A failed post throws before this line,
      // so the id isn't ended and a repeat can use it again.
      endId();
      return data;
    },
    onSuccess: ({ conversationState }) => {
      trackCustomEvent('photocard_dm_sent', {
        conversation_state: conversationState,
        photocard_id: photocardId,
        source: contextSource,
      });
      // Not awaited, so the sheet needn't stay open until the lists have been fetched again.
      void invalidatePhotocardSendQueries(queryClient);
      toast({ title: t('chat.photocard.sentTitle'), message: t('chat.photocard.sentMessage'), haptic: 'success' });
    },
    onError: (error) => {
      const message = t(getChatSendErrorKey(error));
      toast({ title: t('chat.photocard.sendError'), message, preset: 'error', haptic: 'error' });
    },
  });
}
