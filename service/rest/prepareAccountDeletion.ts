import type { Service } from '../Service';
import { leaveConversations } from './chat/changeConversations';
import { writeAndDeliver } from './chat/storeMessage';
import { withdrawAllProposals } from './proposals/withdrawProposal';
import { closeTradeRequests } from './trading/requests/endRequests';
import { deletePersonalUploads } from './uploads/uploads';

/**
 * Ends what an account shares with others; what it has got into the catalogue stays there. What is its own goes with
 * it, by the tables' foreign keys.
 */
export async function prepareAccountDeletion(
  service: Pick<Service, 'database' | 'sockets' | 'uploads'>,
  userId: string,
) {
  await writeAndDeliver(service, (transaction) => {
    closeTradeRequests(transaction, userId);
    leaveConversations(transaction, userId);
    withdrawAllProposals(service.database, userId);
  });
  await deletePersonalUploads(service, userId);
}
