import { create } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import type { StatusQuantity } from '@/domain/records/collection';

/*
 * The query cache holds only what the service or the device has said. Changes that still wait for their answer stand
 * here, and screens lay them over it. So no re-read can replace a number that was just tapped, and a failed change
 * needs no undoing, in whatever company it fails.
 */

/** With the quantity that is expected after it. */
export type WaitingChange = StatusQuantity & {
  userId: string;
  photocardId: string;
  /** Reckoned before the card's quantities had been read. */
  isGuess: boolean;
};

type PlaceInLine = WaitingChange & { ended: Promise<unknown> };

const useLine = create<PlaceInLine[]>(() => []);

const selectCard = (line: PlaceInLine[], userId: string | undefined, photocardId: string | undefined) =>
  line.filter((change) => change.userId === userId && change.photocardId === photocardId);

/** Oldest first. */
export const useWaitingChanges = (userId: string | undefined, photocardId: string | undefined): WaitingChange[] =>
  useLine(useShallow((line) => selectCard(line, userId, photocardId)));

export const getWaitingChanges = (userId: string, photocardId: string): WaitingChange[] =>
  selectCard(useLine.getState(), userId, photocardId);

/**
 * Shows the change at once and until `send` has ended. That starts only after the card's earlier changes: side by
 * side, an older quantity could reach the service last.
 */
export async function sendInTurn<Answer>(change: WaitingChange, send: () => Promise<Answer>): Promise<Answer> {
  const earlier = selectCard(useLine.getState(), change.userId, change.photocardId).at(-1);
  const answer = Promise.resolve(earlier?.ended).then(send);
  const place = { ...change, ended: answer.catch(() => {}) };
  useLine.setState((line) => [...line, place], true);
  try {
    return await answer;
  } finally {
    useLine.setState((line) => line.filter((other) => other !== place), true);
  }
}
