import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import { Proposal } from '@/domain/enums/proposals';
import type { CountsByStatus, StatusQuantity, UserPhotocardStatuses } from '@/domain/records/collection';

type Quantities = Partial<CountsByStatus>;

export const getUserPhotocardQuantity = (quantities: Quantities | undefined, status: CardStatus): number =>
  quantities?.[status] ?? 0;

const getActiveStatusesFromQuantities = (quantities: Quantities): CardStatus[] =>
  ALL_CARD_STATUSES.filter((status) => getUserPhotocardQuantity(quantities, status) > 0);

/** The record of a card with the listed quantities laid over `base`. The last word on a status counts. */
export function toUserPhotocardStatuses(
  photocardId: string,
  list: readonly StatusQuantity[],
  base?: Quantities,
): UserPhotocardStatuses {
  const quantities = { have: 0, want: 0, getting: 0, trading: 0, ...base };
  for (const { status, quantity } of list) quantities[status] = quantity;
  return { photocardId, quantities, statuses: getActiveStatusesFromQuantities(quantities) };
}

export const buildPhotocardQuantityMap = (
  entries: readonly { photocardId: string; quantity: number }[],
): Record<string, number> => Object.fromEntries(entries.map(({ photocardId, quantity }) => [photocardId, quantity]));

/** A single copy goes without saying. */
export const getQuantityBadgeLabel = (quantity: number): string | undefined =>
  quantity > 1 ? String(quantity) : undefined;

/** A card that isn't approved can only be taken out of a collection. */
export const canAssignPhotocardStatus = (proposal: string | null | undefined): boolean =>
  (proposal ?? Proposal.Approved) === Proposal.Approved;
