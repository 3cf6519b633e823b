import type { Database } from '../../database/Database';
import { query } from '../../database/query';

// The chat calls these for every message; in a conversation without a ticket they find nothing.

export const isTicketClosed = (database: Database, conversationId: string): boolean =>
  database.get(query.selectFrom('feedbackTicket').select('status').where('conversationId', '=', conversationId))
    ?.status === 'closed';

export function awaitStaffAnswer(database: Database, conversationId: string): void {
  database.run(
    query.updateTable('feedbackTicket').set({ status: 'pending' }).where('conversationId', '=', conversationId),
  );
}
