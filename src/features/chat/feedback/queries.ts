import { useQuery } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { useRefetchOnFocus } from '@/core/query/useRefetchOnFocus';
import { feedbackApi } from './api';

// The staff answers when it will, and nothing tells the app: each screen reads again when it comes to the front.

export function useFeedbackTickets() {
  const query = useQuery({
    queryKey: queryKeysV3.feedback.tickets(),
    queryFn: ({ signal }) => feedbackApi.listTickets(signal),
  });
  useRefetchOnFocus(query);
  return query;
}

export function useFeedbackTicketDetail(ticketId: string) {
  const query = useQuery({
    queryKey: queryKeysV3.feedback.detail(ticketId),
    queryFn: ({ signal }) => feedbackApi.getTicket(ticketId, signal),
    enabled: ticketId !== '',
  });
  useRefetchOnFocus(query);
  return query;
}
