import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { queryKeysV3 } from '@/core/query/keys';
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
 * Stays pending until the thread shows the reply, and tells of a failure also when that is gone by then. The same words
 * are another reply once `edits` has changed.
 */
export function useAddFeedbackTicketMessage(ticketId: string, edits: number) {
  const { t } = useAppTranslation();
  const { alert } = useToast();
  const queryClient = useQueryClient();
  const addMessage = feedbackApi.addMessage(useRetryableClient(edits), ticketId);
  const invalidate = (queryKey: QueryKey) => queryClient.invalidateQueries({ queryKey });
  return useSingleMutation({
    mutationFn: (content: string) => addMessage({ content }),
    onSuccess: async (reply) => {
      const { feedback, chat } = queryKeysV3;
      await Promise.all([feedback.tickets(), feedback.detail(ticketId), chat.conversations()].map(invalidate));
      if (reply?.conversationId) await invalidate(chat.messages(reply.conversationId));
    },
    onError: () => alert({ title: t('error'), message: t('feedback.detail.replyError'), preset: 'error' }),
  });
}
