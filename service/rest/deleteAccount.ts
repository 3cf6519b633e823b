import { query } from '../database/query';
import type { Service } from '../Service';
import { leaveConversations } from './chat/changeConversations';
import { writeAndDeliver } from './chat/storeMessage';
import { withdrawAllProposals } from './proposals/withdrawProposal';
import { closeTradeRequests } from './trading/requests/endRequests';
import { deletePersonalUploads } from './uploads/uploads';

/**
 * Ends what an account shares with others; what it has got into the catalogue stays there. What is its own goes with
 * it, by the tables' foreign keys. All in one step, or another device could begin something new in between.
 */
export async function deleteAccount(service: Pick<Service, 'database' | 'sockets' | 'uploads'>, userId: string) {
  const { database, uploads } = service;
  const pictures = await writeAndDeliver(service, (transaction) => {
    closeTradeRequests(transaction, userId);
    leaveConversations(transaction, userId);
    withdrawAllProposals(database, userId);
    const keys = deletePersonalUploads(database, userId);
    database.run(query.deleteFrom('user').where('id', '=', userId));
    return keys;
  });
  await uploads.remove(pictures);
}
