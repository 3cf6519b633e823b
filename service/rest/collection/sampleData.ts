/*
 * Fills the sample collections and lets other sample data choose from them. Each collector gets a
 * stretch of the shuffled cards as owned, and the cards after it as wanted and awaited, while
 * offered ones are picked from the owned. `splitSampleCards` later reads the stored rows back, so
 * the collections must have been added before it is of use.
 */
import { sql } from 'kysely';
import { CARD_STATUS, type CardStatus } from '@/domain/enums/photocards';
import { picksFor } from '../../art/picks';
import { query } from '../../database/query';
import { type CollectorPlan, collectors, userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';
import { cardsOfAlbums, cardsOfArtists, cardsOfMembers } from '../photocards/cardsOf';
import { specialCardIds } from '../photocards/sample/specialCards';
import { readSampleCards, type SampleCard } from '../photocards/sampleData';
import { selectHoldings } from './holdings';

/** Gives every collector cards: owned ones, and in proportion some wanted, awaited and offered ones. */
export function addCollections(sample: Sample): void {
  const cards = readSampleCards(sample);
  for (const collector of collectors) addCollection(sample, collector, cards);
}

function addCollection(sample: Sample, { username, owns }: CollectorPlan, cards: readonly SampleCard[]): void {
  const picks = picksFor(`collection:${username}`);
  const userId = userIdOf(username);
  // The walk starts at a different place depending on the pick. With 10 cards and a start of 3 it
  // visits 3, 0, 7, 4 and so on. It reaches each card once as long as the number of cards is no
  // multiple of the step.
  const start = picks.below(cards.length);
  // A step that is a prime number visits every card once.
  const shuffled = cards.map((_, index) => cards[(start + index * 1777) % cards.length] as SampleCard);
  const owned = shuffled.slice(0, owns);
  const others = shuffled.slice(owns);
  // For 120 owned cards this gives 15 wanted, 2 awaited and 10 offered. Wanted and awaited cards
  // don't overlap with each other or with the owned ones, but an offered card has a `have` row
  // too.
  const wanted = others.slice(0, Math.ceil(owns / 8));
  const awaited = others.slice(wanted.length, wanted.length + Math.ceil(owns / 60));
  const offered = owned.filter((_, index) => index % 12 === 0);

  // Counts up with each row, so that no two rows of a collector share a revision, as
  // `storeQuantities` keeps it too.
  let revision = 0;
  const add = (card: SampleCard, status: CardStatus, quantity = 1) => {
    // Between the card's creation and now, so nobody holds a card from before it existed.
    const createdAt = new Date(picks.between(Date.parse(card.createdAt), sample.now.getTime())).toISOString();
    sample.add('userPhotocard', { userId, photocardId: card.id, status, quantity, revision: ++revision, createdAt });
  };
  for (const card of owned) add(card, CARD_STATUS.HAVE, picks.chance(0.06) ? 2 : 1);
  for (const card of wanted) add(card, CARD_STATUS.WANT);
  for (const card of awaited) add(card, CARD_STATUS.GETTING);
  for (const card of offered) add(card, CARD_STATUS.TRADING);
  // Gives mina a card that isn't approved, which can't be had by way of `changeCollection`; a test
  // relies on it to lower one.
  if (username === 'mina') add({ id: specialCardIds.proposed, createdAt: sample.daysAgo(1) }, CARD_STATUS.HAVE);
  // Comes last, because it must hold the highest revision given out: the next change continues
  // from there.
  sample.add('collection', { userId, revision });
}

/**
 * The choices add up: with an artist and an album, a card must belong to both.
 */
export type CardChoice = { artistId?: string; albumId?: string; memberId?: string };

/** For the subjects that follow: the ids of approved cards, album by album, and which of them a collector owns. */
export function splitSampleCards({ database }: Sample, username: string, { artistId, albumId, memberId }: CardChoice) {
  // Not run by itself but put into the statements below. Only `have` counts as owned, so a card
  // that is merely wanted ends up in `missing`.
  const ownedIds = selectHoldings(userIdOf(username), { status: CARD_STATUS.HAVE }).select('photocardId');
  let cards = query
    .selectFrom('photocard')
    .select('id')
    .where('proposal', '=', 'approved')
    .orderBy(sql`rowid`);
  if (artistId) cards = cards.where('id', 'in', cardsOfArtists([artistId]));
  if (albumId) cards = cards.where('id', 'in', cardsOfAlbums([albumId]));
  if (memberId) cards = cards.where('id', 'in', cardsOfMembers([memberId]));

  // Takes the statement as it stands after the filters. `owned` and `missing` divide `all` between
  // them, each in the same order.
  const readIds = (statement: typeof cards) => database.all(statement).map(({ id }) => id);
  return {
    all: readIds(cards),
    owned: readIds(cards.where('id', 'in', ownedIds)),
    missing: readIds(cards.where('id', 'not in', ownedIds)),
  };
}
