/*
 * Builds the rows of all collectors in memory, numbers them per user, and only then inserts them.
 * The numbering has to come first, because `collection` holds each user's last number and is
 * written ahead of the cards.
 */
import type { DatabaseSync } from 'node:sqlite';
import { CARD_STATUS, type CardStatus } from '@/domain/enums/photocards';
import { picksFor } from '../art/picks';
import type { Card } from './addCards';
import { userIdOf } from './addCollectors';
import { collectors } from './collectors';
import { insertRows, type Row } from './insertRows';

/** Gives every collector cards: owned ones, and in proportion some wanted, awaited and offered ones. */
export function addCollections(database: DatabaseSync, cards: readonly Card[], now: Date): void {
  const rows = collectors.flatMap(({ username, owns }) => {
    const picks = picksFor(`collection:${username}`);
    const userId = userIdOf(username);
    const start = picks.below(cards.length);
    // A step that is a prime number visits every card once.
    const shuffled = cards.map((_, index) => cards[(start + index * 1777) % cards.length] as Card);
    // The date is drawn between the card's own creation and `now`, so that nobody has a card
    // before it was added.
    const rowFor = (status: CardStatus, quantity: number) => (card: Card) => {
      const added = Date.parse(card.createdAt) + picks.between(0, now.getTime() - Date.parse(card.createdAt));
      return { userId, photocardId: card.id, status, quantity, createdAt: new Date(added).toISOString() };
    };
    // `others` starts where `owned` ends, so no owned card is also wanted or awaited. Offered
    // cards are owned ones and get a second row. Owning 12 gives 2 wanted, 1 awaited and 1
    // offered.
    const owned = shuffled.slice(0, owns);
    const others = shuffled.slice(owns);
    const wanted = others.slice(0, Math.ceil(owns / 8));
    const awaited = others.slice(wanted.length, wanted.length + Math.ceil(owns / 60));
    const offered = owned.filter((_, index) => index % 12 === 0);
    return [
      ...owned.map((card) => rowFor(CARD_STATUS.HAVE, picks.chance(0.06) ? 2 : 1)(card)),
      ...wanted.map(rowFor(CARD_STATUS.WANT, 1)),
      ...awaited.map(rowFor(CARD_STATUS.GETTING, 1)),
      ...offered.map(rowFor(CARD_STATUS.TRADING, 1)),
    ];
  });

  // Counts from 1 without gaps. Who owns 0 has no rows, and so gets no `collection` row.
  const revisions = new Map<string, number>();
  const numbered = rows.map((row): Row => {
    const revision = (revisions.get(row.userId) ?? 0) + 1;
    revisions.set(row.userId, revision);
    return { ...row, revision };
  });
  insertRows(
    database,
    'collection',
    [...revisions].map(([userId, revision]) => ({ userId, revision })),
  );
  insertRows(database, 'userPhotocard', numbered);
}
