export const TICKET_SUBJECT_MAX_LENGTH = 200;

export const TICKET_MESSAGE_MAX_LENGTH = 2000;

/** Labelled "feedback.type." and the type; the ticket form offers them in this order. */
export const feedbackTicketTypes = ['bug', 'feature', 'data', 'business', 'other'] as const;
export type FeedbackTicketType = (typeof feedbackTicketTypes)[number];

/** Labelled "feedback.status." on ticket pages and "chat.feedbackStatus." in the inbox. */
export const feedbackTicketStatuses = ['pending', 'answered', 'closed'] as const;
export type FeedbackTicketStatus = (typeof feedbackTicketStatuses)[number];

const feedbackMessageSenderRoles = ['user', 'admin'] as const;
export type FeedbackMessageSenderRole = (typeof feedbackMessageSenderRoles)[number];
