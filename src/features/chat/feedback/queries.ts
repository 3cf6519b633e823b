import { useQuery } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { feedbackApi } from './api';

// The staff answers when it will, and nothing tells the app: each screen reads again when it comes to the front.

export const useFeedbackTickets = () =>
  useQuery({
    queryKey: queryKeysV3.feedback.tickets(),
    queryFn: ({ signal }) => feedbackApi.listTickets(signal),
    staleTime: 0,
  });

export const useFeedbackTicketDetail = (ticketId: string) =>
  useQuery({
    queryKey: queryKeysV3.feedback.detail(ticketId),
    queryFn: ({ signal }) => feedbackApi.getTicket(ticketId, signal),
    enabled: ticketId !== '',
    staleTime: 0,
  });
