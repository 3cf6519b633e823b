import type { Insertable } from 'kysely';
import { randomUUID } from 'node:crypto';
import type { ChatSystemEvent } from '@/domain/enums/chat';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Tables } from '../../database/tables';
import type { Service } from '../../Service';
import { pushMessage } from '../notifications/pushes';
import { readMessage } from './readMessages';

/** One `database.write` in which messages may be stored. */
export type Transaction = {
  database: Database;
  /** The time of all that it changes. */
  now: string;
  storedMessages: { id: string; conversationId: string }[];
};

/** Like `database.write`. Once that has succeeded, each message that it stored goes to the room of its conversation. */
export async function writeAndDeliver<Result>(
  { database, sockets }: Pick<Service, 'database' | 'sockets'>,
  work: (transaction: Transaction) => Result,
): Promise<Result> {
  const storedMessages: Transaction['storedMessages'] = [];
  const result = await database.write(() => work({ database, now: new Date().toISOString(), storedMessages }));
  for (const { id, conversationId } of storedMessages) {
    for (const socket of sockets.inRoom(conversationId)) {
      socket.emit('newMessage', readMessage(database, socket.data.reader, id));
    }
  }
  return result;
}

export type NewMessage = Omit<Insertable<Tables['message']>, 'id' | 'number' | 'createdAt'>;

/** Every message goes through here, whoever writes it and however. It checks nothing, and tells the message's id. */
export function storeMessage({ database, now, storedMessages }: Transaction, message: NewMessage): string {
  const { conversationId, senderId, content } = message;
  const id = randomUUID();
  const number = countMessages(database, conversationId) + 1;
  database.run(query.insertInto('message').values({ ...message, id, number, createdAt: now }));
  database.run(query.updateTable('conversation').set({ updatedAt: now }).where('id', '=', conversationId));
  storedMessages.push({ id, conversationId });
  if (senderId) pushMessage(database, senderId, conversationId, content);
  return id;
}

/** What its actor has done is no news to them, unless earlier messages wait. */
export function storeSystemMessage(
  transaction: Transaction,
  conversationId: string,
  event: ChatSystemEvent,
  actorId: string | undefined,
): void {
  const { database } = transaction;
  const readThrough = countMessages(database, conversationId);
  storeMessage(transaction, { conversationId, type: 'system', content: event });
  if (!actorId) return;
  database.run(
    query
      .updateTable('conversationParticipant')
      .set({ readThrough: readThrough + 1 })
      .where((eb) => eb.and({ conversationId, userId: actorId, readThrough })),
  );
}

export const countMessages = (database: Database, conversationId: string): number =>
  database.get(
    query.selectFrom('message').select(query.fn.max('number').as('count')).where('conversationId', '=', conversationId),
  )?.count ?? 0;
