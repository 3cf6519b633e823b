import { useQuery } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { queryKeysV3 } from '@/core/query/keys';
import { useRefetchOnFocus } from '@/core/query/useRefetchOnFocus';
import { feedbackApi } from './api';

// The staff answers when it will, and nothing tells the app: each screen reads again when it comes to the front, and an
// open thread goes on asking.

const THREAD_POLL_MS = 10_000;

export function useFeedbackTickets() {
  const query = useQuery({
    queryKey: queryKeysV3.feedback.tickets(),
    queryFn: ({ signal }) => feedbackApi.listTickets(signal),
  });
  useRefetchOnFocus(query);
  return query;
}

export function useFeedbackTicketDetail(ticketId: string) {
  const isFocused = useIsFocused();
  const query = useQuery({
    queryKey: queryKeysV3.feedback.detail(ticketId),
    queryFn: ({ signal }) => feedbackApi.getTicket(ticketId, signal),
    enabled: ticketId !== '',
    refetchInterval: isFocused && THREAD_POLL_MS,
  });
  useRefetchOnFocus(query);
  return query;
}
