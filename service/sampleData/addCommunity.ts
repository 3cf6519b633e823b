/*
 * Ties the collectors to artists, members, cards and each other, all by ids worked out again from
 * names. A name written here must therefore match the one in the plans, since nothing looks it up.
 * Times count back from `now`, so the news and the chat look recent whenever the data is made. The
 * conversation is inserted before its participants and messages, which refer to it.
 */
import type { DatabaseSync } from 'node:sqlite';
import { picksFor } from '../art/picks';
import type { Card } from './addCards';
import { userIdOf } from './addCollectors';
import { collectors } from './collectors';
import { insertRows } from './insertRows';
import { slugOf } from './slugOf';
import { stableId } from './stableId';

const HOUR = 60 * 60 * 1000;

/** Favourites, follows, news, a first chat and trading: what makes the sample collectors neighbours. */
export function addCommunity(database: DatabaseSync, cards: readonly Card[], now: Date): void {
  const hoursAgo = (hours: number) => new Date(now.getTime() - hours * HOUR).toISOString();
  const mina = userIdOf('mina');
  const jun = userIdOf('jun');

  // The place in `stans` becomes the rank, so the dearest has 0.
  insertRows(
    database,
    'stan',
    collectors.flatMap(({ username, stans = [] }) =>
      stans.map((name, rank) => ({
        userId: userIdOf(username),
        artistId: stableId(`artist:${slugOf(name)}`),
        rank,
        createdAt: hoursAgo(2000),
      })),
    ),
  );
  // A member's id is made from the name as written, an artist's from its slug. `readMembers` does
  // the same, and the two have to agree.
  insertRows(
    database,
    'bias',
    ['Yeoul', 'Nari', 'Iden'].map((name, rank) => ({
      userId: mina,
      memberId: stableId(`member:${name}`),
      rank,
      createdAt: hoursAgo(2000),
    })),
  );

  // Each pair is drawn twice, once per direction, with both names in the key: `mina>jun` is a
  // different draw from `jun>mina`, so a follow need not be returned. Nobody follows themselves.
  const follows = collectors.flatMap(({ username: follower }) =>
    collectors
      .filter(({ username }) => username !== follower && picksFor(`${follower}>${username}`).chance(0.35))
      .map(({ username }) => ({
        followerId: userIdOf(follower),
        followedId: userIdOf(username),
        createdAt: hoursAgo(900),
      })),
  );
  insertRows(database, 'follow', follows);

  // First by the release of their album, not by their own `createdAt`, which is drawn at random.
  const [newest, second] = cards;
  insertRows(database, 'activity', [
    {
      id: stableId('activity:1'),
      recipientId: mina,
      type: 'followed_user',
      actorId: userIdOf('annika'),
      photocardIds: [],
      createdAt: hoursAgo(2),
    },
    {
      id: stableId('activity:2'),
      recipientId: mina,
      type: 'photocard_added',
      actorId: userIdOf('natsumi'),
      photocardIds: [newest?.id ?? '', second?.id ?? ''],
      createdAt: hoursAgo(7),
    },
    {
      id: stableId('activity:3'),
      recipientId: mina,
      type: 'followed_user',
      actorId: userIdOf('wren'),
      photocardIds: [],
      createdAt: hoursAgo(26),
    },
  ]);

  const chat = stableId('conversation:mina-jun');
  insertRows(database, 'conversation', [{ id: chat, type: 'direct', createdAt: hoursAgo(30), updatedAt: hoursAgo(1) }]);
  // Mina last read 28 hours ago, after her own message at 29 but before the answer at 1, so one
  // message is unread for her. Jun has read everything up to his own, which is also when the
  // conversation was last updated.
  insertRows(database, 'conversationParticipant', [
    { conversationId: chat, userId: mina, readAt: hoursAgo(28) },
    { conversationId: chat, userId: jun, readAt: hoursAgo(1) },
  ]);
  insertRows(database, 'message', [
    {
      id: stableId('message:1'),
      conversationId: chat,
      senderId: mina,
      content: 'Welcome! Which group got you?',
      createdAt: hoursAgo(29),
    },
    {
      id: stableId('message:2'),
      conversationId: chat,
      senderId: jun,
      content: 'PAPER KITE CLUB, obviously. Do you sleeve everything?',
      createdAt: hoursAgo(1),
    },
  ]);

  // These must be usernames from `collectors`: `userIdOf` makes an id from whatever text it gets.
  insertRows(
    database,
    'tradingSettings',
    ['mina', 'tofu_trades', 'binder-bea', 'annika', 'natsumi'].map((username) => ({
      userId: userIdOf(username),
      status: 'active',
      reach: 'worldwide',
      adultAttestedAt: hoursAgo(1500),
      termsVersion: '1',
    })),
  );
  insertRows(database, 'patchNote', [
    {
      id: stableId('patch-note:1.0.0'),
      version: '1.0.0',
      summary: 'The first version',
      content: 'Your collection, your binders and your people, in one place.',
      createdAt: hoursAgo(200),
    },
  ]);
}
