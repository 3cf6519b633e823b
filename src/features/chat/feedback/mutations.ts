import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { queryKeysV3 } from '@/core/query/keys';
import { uniqueById } from '@/core/query/uniqueById';
import type { FeedbackTicketDetail } from '@/domain/records/feedback';
import { useSingleMutation } from '@/ui/forms/useSingleMutation';
import { useToast } from '@/ui/toast/useToast';
import { feedbackApi } from './api';

/** Tells how it went, also when the form is gone by then. */
export function useCreateFeedbackTicket() {
  const { t } = useAppTranslation();
  const { toast, alert } = useToast();
  const queryClient = useQueryClient();
  const createTicket = feedbackApi.createTicket(useRetryableClient());
  return useSingleMutation({
    mutationFn: createTicket,
    onSuccess: () => {
      void queryClient.invalidateQueries({ queryKey: queryKeysV3.feedback.tickets() });
      const message = t('feedback.create.successMessage');
      toast({ title: t('feedback.create.successTitle'), message, haptic: 'success' });
    },
    onError: () => alert({ title: t('error'), message: t('feedback.create.errorMessage'), preset: 'error' }),
  });
}

/**
 * The thread shows the reply as soon as it is answered. A failure is told also when the thread is gone by then. The same
 * words are another reply once `edits` has changed.
 */
export function useAddFeedbackTicketMessage(ticketId: string, edits: number) {
  const { t } = useAppTranslation();
  const { alert } = useToast();
  const queryClient = useQueryClient();
  const addMessage = feedbackApi.addMessage(useRetryableClient(edits), ticketId);
  const { feedback, chat } = queryKeysV3;
  const invalidate = (queryKey: QueryKey) => void queryClient.invalidateQueries({ queryKey });
  return useSingleMutation({
    mutationFn: (content: string) => addMessage({ content }),
    onSuccess: (reply) => {
      // Not left to the read that follows, which may fail.
      queryClient.setQueryData<FeedbackTicketDetail>(feedback.detail(ticketId), (ticket) =>
        ticket && reply ? { ...ticket, messages: uniqueById([...ticket.messages, reply]) } : ticket,
      );
      [feedback.tickets(), feedback.detail(ticketId), chat.conversations()].forEach(invalidate);
      if (reply?.conversationId) invalidate(chat.messages(reply.conversationId));
    },
    onError: () => {
      // It may have been closed meanwhile.
      invalidate(feedback.detail(ticketId));
      alert({ title: t('error'), message: t('feedback.detail.replyError'), preset: 'error' });
    },
  });
}
