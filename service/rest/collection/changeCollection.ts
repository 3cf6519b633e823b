import { sql } from 'kysely';
import type { UserPhotocardStatusChange } from '@/domain/records/collection';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { notFound, ServiceError } from '../../http/ServiceError';
import { updateBadges } from '../badges/userBadges';
import { announceNewCards } from '../feed/announceNewCards';
import { readStatuses, readStatusesByPhotocard } from './statuses';

const MAX_QUANTITY = 999;
/** A statement takes a limited number of values. */
const CHANGES_AT_ONCE = 1000;

type QuantityChange = Omit<UserPhotocardStatusChange, 'active'>;

/** `held` is the quantity before. */
type CheckedChange = QuantityChange & { held: number };

/**
 * Sets quantities, each card and status at most once. Every change of a collection goes through here, so that devices,
 * followers and badges learn of it. A quantity that stays the same is no change.
 */
export function changeCollection(database: Database, userId: string, requested: readonly QuantityChange[]): void {
  const changes = checkChanges(database, userId, requested);
  storeQuantities(database, userId, changes);

  const newCards = changes.filter(({ held }) => held === 0);
  if (newCards.length > 0) announceNewCards(database, userId, newCards);
  if (changes.some(({ status, held, quantity }) => status === 'have' && (held === 0 || quantity === 0))) {
    updateBadges(database, userId, 'collection');
  }
}

/** Removes every card in every status. Devices begin their copy anew, which is quicker than hearing of each removal. */
export function emptyCollection(database: Database, userId: string): void {
  const held = database.all(
    query
      .selectFrom('userPhotocard')
      .select(['photocardId', 'status'])
      .where('userId', '=', userId)
      .where('quantity', '>', 0),
  );
  const removals = held.map((card) => ({ ...card, quantity: 0 }));
  for (let start = 0; start < removals.length; start += CHANGES_AT_ONCE) {
    changeCollection(database, userId, removals.slice(start, start + CHANGES_AT_ONCE));
  }
  database.run(query.updateTable('collection').set({ epoch: null }).where('userId', '=', userId));
}

/** Unchecked and unannounced. Each row gets a revision of its own, by which devices learn of it. */
export function storeQuantities(database: Database, userId: string, changes: readonly QuantityChange[]): void {
  if (changes.length === 0) return;

  const before = raiseRevision(database, userId, changes.length);
  const createdAt = new Date().toISOString();
  const rows = changes.map(({ photocardId, status, quantity }, index) => {
    return { userId, photocardId, status, quantity, createdAt, revision: before + index + 1 };
  });
  database.run(
    query
      .insertInto('userPhotocard')
      .values(rows)
      .onConflict((conflict) =>
        conflict.doUpdateSet(({ ref }) => ({
          quantity: ref('excluded.quantity'),
          revision: ref('excluded.revision'),
          // A card that returns counts as added now.
          createdAt: sql`iif(quantity = 0, excluded.createdAt, createdAt)`,
        })),
      ),
  );
}

export function setQuantity(database: Database, userId: string, change: QuantityChange): UserPhotocardStatusChange {
  changeCollection(database, userId, [change]);
  return { ...change, active: change.quantity > 0 };
}

export function addCopy(
  database: Database,
  userId: string,
  card: Omit<QuantityChange, 'quantity'>,
): UserPhotocardStatusChange {
  const { quantities } = readStatuses(database, userId, card.photocardId);
  return setQuantity(database, userId, { ...card, quantity: quantities[card.status] + 1 });
}

/** Refuses what isn't allowed, and leaves out what changes nothing. */
function checkChanges(database: Database, userId: string, changes: readonly QuantityChange[]): CheckedChange[] {
  const ids = changes.map(({ photocardId }) => photocardId);
  const cards = database.all(query.selectFrom('photocard').select(['id', 'proposal']).where('id', 'in', ids));
  const proposals = new Map(cards.map(({ id, proposal }) => [id, proposal]));
  const statuses = readStatusesByPhotocard(database, userId, ids);

  return changes.flatMap(({ photocardId, status, quantity }) => {
    const held = statuses[photocardId]?.find((entry) => entry.status === status)?.quantity ?? 0;
    if (!proposals.has(photocardId)) throw notFound('Photocard');
    if (quantity > MAX_QUANTITY) throw new ServiceError(422, `A quantity can be at most ${MAX_QUANTITY}`);
    if (quantity > held && proposals.get(photocardId) !== 'approved') {
      throw new ServiceError(422, 'Only approved photocards can be added');
    }
    return quantity === held ? [] : [{ photocardId, status, quantity, held }];
  });
}

/** Tells the revision as it was before. */
export function raiseRevision(database: Database, userId: string, steps: number): number {
  const before =
    database.get(query.selectFrom('collection').select('revision').where('userId', '=', userId))?.revision ?? 0;
  const revision = before + steps;
  database.run(
    query
      .insertInto('collection')
      .values({ userId, revision })
      .onConflict((conflict) => conflict.doUpdateSet({ revision })),
  );
  return before;
}
