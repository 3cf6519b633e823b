import type { z } from 'zod';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import type { FeedbackTicket, FeedbackTicketDetail, FeedbackTicketReply } from '@/domain/records/feedback';
import type { createFeedbackTicketMessageSchema, createFeedbackTicketSchema } from '@/domain/schemas/feedbackTicket';

const TICKETS = '/users/feedback-tickets';

export const feedbackApi = {
  listTickets: async (signal?: AbortSignal) => (await apiClient.get<FeedbackTicket[]>(TICKETS, { signal })).data,

  getTicket: async (ticketId: string, signal?: AbortSignal) =>
    (await apiClient.get<FeedbackTicketDetail>(`${TICKETS}/${pathSegment(ticketId)}`, { signal })).data,

  createTicket: async (ticket: z.input<typeof createFeedbackTicketSchema>) =>
    (await apiClient.post<Pick<FeedbackTicket, 'id'>>(TICKETS, ticket)).data,

  addMessage: async (ticketId: string, reply: z.input<typeof createFeedbackTicketMessageSchema>) =>
    (await apiClient.post<FeedbackTicketReply | null>(`${TICKETS}/${pathSegment(ticketId)}/messages`, reply)).data,
};
