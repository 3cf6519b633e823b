import type { FeedbackMessageSenderRole, FeedbackTicketStatus, FeedbackTicketType } from '@/domain/enums/feedback';

/** A ticket as its owner's list shows it. */
export type FeedbackTicket = {
  id: string;
  type: FeedbackTicketType;
  subject: string;
  status: FeedbackTicketStatus;
  lastMessageAt: string;
  /** The chat conversation that holds the same messages. */
  conversationId?: string | null;
};

export type FeedbackTicketMessage = {
  id: string;
  senderRole: FeedbackMessageSenderRole;
  content: string;
  createdAt: string;
};

/** The oldest message comes first. */
export type FeedbackTicketDetail = FeedbackTicket & { messages: FeedbackTicketMessage[] };

export type FeedbackTicketReply = FeedbackTicketMessage & Pick<FeedbackTicket, 'conversationId'>;
