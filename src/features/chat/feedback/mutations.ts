import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { useSingleMutation } from '@/ui/forms/useSingleMutation';
import { feedbackApi } from './api';

export function useCreateFeedbackTicket() {
  const queryClient = useQueryClient();
  return useSingleMutation({
    mutationFn: feedbackApi.createTicket,
    onSuccess: () => queryClient.invalidateQueries({ queryKey: queryKeysV3.feedback.tickets() }),
  });
}

/** Stays pending until the thread shows the reply. */
export function useAddFeedbackTicketMessage(ticketId: string) {
  const queryClient = useQueryClient();
  const invalidate = (queryKey: QueryKey) => queryClient.invalidateQueries({ queryKey });
  return useSingleMutation({
    mutationFn: (content: string) => feedbackApi.addMessage(ticketId, { content }),
    onSuccess: async (reply) => {
      const { feedback, chat } = queryKeysV3;
      await Promise.all([feedback.tickets(), feedback.detail(ticketId), chat.conversations()].map(invalidate));
      if (reply?.conversationId) await invalidate(chat.messages(reply.conversationId));
    },
  });
}
