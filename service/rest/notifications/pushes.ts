/*
 * Composes the service's pushes and queues them as database rows, one for each device of the
 * receiving user. Every exported function settles the receiver, the text and the data, then hands
 * over to one shared function that checks the receiver's switches. Because the rows belong to the
 * surrounding write, a rollback takes them away too.
 */
import { randomUUID } from 'node:crypto';
import type { PushNotificationData } from '@/domain/records/notifications';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { readPreferences } from './preferences';

/* All that the service pushes. Each is called within a `database.write`, and goes out once that has succeeded. */

type Push = {
  /** The switch that silences it, besides the one for all notifications. */
  category?: 'socialActivity' | 'trading';
  title: string;
  body: string;
  data: PushNotificationData;
};

/**
 * Queues nothing when the user has turned off all notifications or this category, or has no
 * device. A push without a category heeds the general switch alone.
 */
function queuePush(database: Database, userId: string, { category, ...push }: Push): void {
  const preferences = readPreferences(database, userId);
  if (!preferences.notificationsEnabled || (category && !preferences[category])) return;
  for (const token of database.column(query.selectFrom('device').select('token').where('userId', '=', userId))) {
    // Each device gets its own row and id, so a user with two devices has two rows for one event.
    // The category has done its work by now and isn't stored.
    database.run(query.insertInto('queuedPush').values({ ...push, id: randomUUID(), token }));
  }
}

function readNames(database: Database, userId: string) {
  const user = database.get(query.selectFrom('user').select(['username', 'displayUsername']).where('id', '=', userId));
  // An empty display name counts as missing: with '' and 'jun' the name is 'jun'. If there is no
  // such user, the id stands in for the username, so the data always carries a string.
  return { name: user?.displayUsername || user?.username || 'A collector', username: user?.username ?? userId };
}

/**
 * Tells everybody in the conversation but the sender. An empty content, as with a card sent
 * without words, gets a fixed text instead.
 */
export function pushMessage(database: Database, senderId: string, conversationId: string, content: string): void {
  // Participants without a device are left out here already, which saves looking up their
  // preferences for nothing.
  const recipients = database.all(
    query
      .selectFrom('conversationParticipant')
      .innerJoin('conversation', 'conversation.id', 'conversationId')
      .select(['userId', 'type'])
      .where('conversationId', '=', conversationId)
      .where('userId', '!=', senderId)
      .where('userId', 'in', query.selectFrom('device').select('device.userId')),
  );
  for (const { userId, type } of recipients) {
    queuePush(database, userId, {
      category: type === 'trade' ? 'trading' : 'socialActivity',
      title: readNames(database, senderId).name,
      body: content || 'Sent you a photocard',
      data: { type: 'chatMessage', target: 'ChatRoom', conversationId },
    });
  }
}

/**
 * Each deed continues a sentence that starts with the actor's name, as in 'Jun suggests other
 * cards.', and so has no capital or full stop.
 */
const tradeNews = {
  sent: { title: 'New trade request', deed: 'would like to trade with you' },
  countered: { title: 'New counterproposal', deed: 'suggests other cards' },
  accepted: { title: 'Trade request accepted', deed: 'accepted your proposal' },
  declined: { title: 'Trade request declined', deed: 'declined your proposal' },
};

/** Tells the other side of a request what one side did. */
export function pushTradeNews(
  database: Database,
  { id, initiatorId, recipientId }: { id: string; initiatorId: string; recipientId: string },
  actorId: string,
  news: keyof typeof tradeNews,
): void {
  const { title, deed } = tradeNews[news];
  // When the initiator acts the recipient hears of it; with any other actor it is the initiator.
  queuePush(database, actorId === initiatorId ? recipientId : initiatorId, {
    category: 'trading',
    title,
    body: `${readNames(database, actorId).name} ${deed}.`,
    data: { type: 'tradeRequest', target: 'TradingRequest', requestId: id },
  });
}

export function pushNewFollower(database: Database, followerId: string, followedId: string): void {
  const { name, username } = readNames(database, followerId);
  queuePush(database, followedId, {
    category: 'socialActivity',
    title: 'New follower',
    body: `${name} follows you now.`,
    data: { type: 'newFollower', target: 'Profile', username },
  });
}

export function pushProposalOutcome(
  database: Database,
  authorId: string,
  isAccepted: boolean,
  subject: Pick<PushNotificationData, 'entityType' | 'entityId'>,
): void {
  // Has no category, so turning off trading or social activity doesn't silence the outcome of a
  // proposal.
  queuePush(database, authorId, {
    title: isAccepted ? 'Proposal accepted' : 'Proposal rejected',
    body: isAccepted ? 'It is in the catalogue now. Thank you!' : 'See why, and send it again if you like.',
    data: { type: isAccepted ? 'proposalAccepted' : 'proposalRejected', target: 'ProposalEntity', ...subject },
  });
}

export function pushUnlockedBadge(database: Database, userId: string, badgeCode: string, tier: number): void {
  // Turns 'first_trade' into 'First Trade'. The underscores must go first: a regular expression
  // counts them as word characters, so only the first letter would become a capital.
  const badgeName = badgeCode.replaceAll('_', ' ').replace(/\b\w/g, (initial) => initial.toUpperCase());
  queuePush(database, userId, {
    title: 'Badge unlocked',
    body: `${badgeName}, tier ${tier}`,
    data: { type: 'badge_unlocked', target: 'BadgeUnlocked', badgeName, badgeCode, userId },
  });
}
