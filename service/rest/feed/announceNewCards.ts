/*
 * Turns a change in a collector's cards into activity entries for those who follow them. The
 * followers are looked up first, and without them nothing more is done. From the same cards two
 * sorts of entries are made, which go to addActivities in one call: a first card of an artist, and
 * the cards owned or wanted within the current hour. The hourly ones build on what the activity
 * table already holds, so the call belongs after earlier news has been stored.
 */
import type { CardStatus } from '@/domain/enums/photocards';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { selectHoldings } from '../collection/holdings';
import { listAudience } from '../profiles/relations';
import { addActivities, type NewActivity } from './addActivities';

type NewCard = { photocardId: string; status: CardStatus };

/** Tells a collector's followers of the cards that have just come to be owned or wanted. */
export function announceNewCards(database: Database, actorId: string, cards: readonly NewCard[]): void {
  // Cards of a status other than 'have' or 'want' are never asked for below and so make no news.
  const idsOf = (wanted: CardStatus) => cards.filter(({ status }) => status === wanted).map((card) => card.photocardId);
  const followerIds = listAudience(database, actorId);
  if (followerIds.length === 0) return;

  addActivities(database, [
    ...describeFirstCards(database, actorId, followerIds, idsOf('have')),
    ...joinThisHour(database, { type: 'photocard_added', actorId }, followerIds, idsOf('have')),
    ...joinThisHour(database, { type: 'photocard_wanted', actorId }, followerIds, idsOf('want')),
  ]);
}

/** Each follower has an entry of their own: one who came in mid-hour hears only of the cards since then. */
function joinThisHour(
  database: Database,
  event: Pick<NewActivity, 'type' | 'actorId'>,
  followerIds: string[],
  cardIds: string[],
): NewActivity[] {
  if (cardIds.length === 0) return [];
  // Thirteen characters of the ISO time keep the date and the UTC hour: 2031-05-04T10:59 gives
  // 2031-05-04T10, and a minute later a new group begins.
  const hour = new Date().toISOString().slice(0, 13);
  const groupKey = `${event.type}:${event.actorId}:${hour}`;
  const entriesOf = database.groups(
    query.selectFrom('activity').select(['recipientId as ownerId', 'photocardIds']).where('groupKey', '=', groupKey),
  );
  return followerIds.flatMap((recipientId) => {
    const known = entriesOf(recipientId)[0]?.photocardIds ?? [];
    // New cards go in front and the Set drops repeats: new [c] with known [b, a] gives [c, b, a],
    // while [a] gives [a, b].
    const photocardIds = [...new Set([...cardIds, ...known])];
    // A list that hasn't grown means the follower already knows these cards, so a card removed and
    // added again within the hour makes no second entry.
    return photocardIds.length > known.length ? [{ ...event, recipientId, groupKey, photocardIds }] : [];
  });
}

function describeFirstCards(
  database: Database,
  actorId: string,
  followerIds: string[],
  cardIds: string[],
): NewActivity[] {
  if (cardIds.length === 0) return [];
  const links = query.selectFrom('photocardArtist').select('artistId').distinct();
  // The new cards are left out of the holdings, so the result is the same whether or not they have
  // been stored yet.
  const earlierCards = selectHoldings(actorId, { status: 'have' })
    .select('photocardId')
    .where('photocardId', 'not in', cardIds);
  // Artists on the new cards minus those on the earlier ones. With new cards of A and B and an
  // older one of B, A alone remains.
  const newArtistIds = database.column(
    links.where('photocardId', 'in', cardIds).except(links.where('photocardId', 'in', earlierCards)),
  );
  const type = 'started_collecting';
  // There is no hour in this key, unlike the hourly one: it names the collector and the artist,
  // whatever the time.
  return newArtistIds.flatMap((artistId) =>
    followerIds.map((recipientId) => ({
      type,
      recipientId,
      actorId,
      artistId,
      groupKey: `${type}:${actorId}:${artistId}`,
    })),
  );
}
