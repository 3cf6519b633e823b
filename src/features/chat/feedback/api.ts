/*
 * Maps the feedback requests to the service's paths and unwraps each answer to its data. Reads use
 * the shared client and accept an abort signal. Writes take two steps, first the retryable client
 * and then the body, so the first step yields a function that a mutation can call.
 */
import type { z } from 'zod';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import type { RetryableClient } from '@/core/api/useRetryableClient';
import type { FeedbackTicket, FeedbackTicketDetail, FeedbackTicketReply } from '@/domain/records/feedback';
import type { createFeedbackTicketMessageSchema, createFeedbackTicketSchema } from '@/domain/schemas/feedbackTicket';

const TICKETS = '/users/feedback-tickets';

export const feedbackApi = {
  listTickets: async (signal?: AbortSignal) => (await apiClient.get<FeedbackTicket[]>(TICKETS, { signal })).data,

  getTicket: async (ticketId: string, signal?: AbortSignal) =>
    (await apiClient.get<FeedbackTicketDetail>(`${TICKETS}/${pathSegment(ticketId)}`, { signal })).data,

  createTicket:
    ({ post }: RetryableClient) =>
    async (ticket: z.input<typeof createFeedbackTicketSchema>) =>
      (await post<Pick<FeedbackTicket, 'id'>>(TICKETS, ticket)).data,

  // The answer can be null even on success, so a caller has to check for a reply before using it.
  addMessage:
    ({ post }: RetryableClient, ticketId: string) =>
    async (reply: z.input<typeof createFeedbackTicketMessageSchema>) =>
      (await post<FeedbackTicketReply | null>(`${TICKETS}/${pathSegment(ticketId)}/messages`, reply)).data,
};
