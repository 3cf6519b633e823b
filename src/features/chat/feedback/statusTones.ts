/*
 * Gives each ticket status its badge tone, and the Record type makes a status without one a
 * compile error.
 */
import type { FeedbackTicketStatus } from '@/domain/enums/feedback';
import type { BadgeTone } from '@/ui/text/Badge';

export const statusTones: Record<FeedbackTicketStatus, BadgeTone> = {
  pending: 'warning',
  answered: 'success',
  closed: 'danger',
};
