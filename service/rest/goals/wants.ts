/*
 * Works out which cards of a goal a reader could still want, and stores those they pick. Both
 * functions combine the goal's own cards, with their owned flags, and the quantities already
 * wanted. The preview leaves out cards already wanted, while the change keeps them in its answer.
 */
import type { GoalWantPreview, GoalWantResult } from '@/domain/records/goals';
import type { Database } from '../../database/Database';
import type { Reader } from '../../http/reader';
import { changeCollection } from '../collection/changeCollection';
import { selectHoldings } from '../collection/holdings';
import { readGoal } from './readGoals';

export function previewWants(database: Database, reader: Reader, goalId: string): GoalWantPreview {
  const { cards } = readGoal(database, reader, goalId);
  const wanted = readWantedQuantities(database, reader.userId);
  return { cards: cards.filter(({ id, owned }) => !owned && !wanted.has(id)).map(({ id, image }) => ({ id, image })) };
}

/**
 * Wants those of the given cards that the goal still lacks. The answer also names those wanted already, so a repeat
 * after a lost answer tells the same.
 */
export function addWants(database: Database, reader: Reader, goalId: string, ids: readonly string[]): GoalWantResult {
  // Repeated ids count once, and ids that aren't among the goal's cards drop out, since the filter
  // below starts from the goal.
  const requested = new Set(ids);
  const wanted = readWantedQuantities(database, reader.userId);
  // A card already wanted three times keeps quantity 3; one not wanted yet gets 1.
  const wantedCards = readGoal(database, reader, goalId)
    .cards.filter(({ id, owned }) => !owned && requested.has(id))
    .map(({ id }) => ({ photocardId: id, quantity: wanted.get(id) ?? 1 }));
  changeCollection(
    database,
    reader.userId,
    wantedCards.map((card) => ({ ...card, status: 'want' })),
  );
  return { wantedCards };
}

function readWantedQuantities(database: Database, userId: string): Map<string, number> {
  const wants = database.all(selectHoldings(userId, { status: 'want' }).select(['photocardId', 'quantity']));
  return new Map(wants.map(({ photocardId, quantity }) => [photocardId, quantity]));
}
