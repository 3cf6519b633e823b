import { clamp } from '@/domain/clamp';
import type { TradeProposalItem, TradingLot, TradingLotPage } from '@/domain/records/trading';

export type TradingCandidateLots = { candidateId: string; viewerItems: TradingLot[]; candidateItems: TradingLot[] };

type SelectedItem = Pick<TradeProposalItem, 'ownerId' | 'photocardId' | 'quantity'>;

/** By owner and card, since one card may be in both lots; in the order in which they were first picked. */
export type Selection = ReadonlyMap<string, SelectedItem>;

export const emptySelection: Selection = new Map();

const keyOf = (ownerId: string, photocardId: string) => `${ownerId}:${photocardId}`;

/** Each card once: those of the proposal first, then the others as they were paged. The latest quantity holds. */
export function mergeTradingLotPages(pages: TradingLotPage[]): TradingLot[] {
  const cards = [...(pages[0]?.selectedItems ?? []), ...pages.flatMap(({ items }) => items)];
  return [...new Map(cards.map((card) => [card.photocardId, card])).values()];
}

export const getQuantity = (selection: Selection, ownerId: string, photocardId: string) =>
  selection.get(keyOf(ownerId, photocardId))?.quantity ?? 0;

/** Stays between none and what the lot holds. */
export function stepQuantity(selection: Selection, ownerId: string, card: TradingLot, step: number): Selection {
  const { photocardId } = card;
  const quantity = clamp(getQuantity(selection, ownerId, photocardId) + step, 0, card.quantity);
  return new Map(selection).set(keyOf(ownerId, photocardId), { ownerId, photocardId, quantity });
}

/** Where a counterproposal starts: what the lots still hold of the proposal. */
export function selectWhatIsLeft(items: TradeProposalItem[], lots: TradingCandidateLots): Selection {
  return items.reduce((selection, { ownerId, photocardId, quantity }) => {
    const lot = ownerId === lots.candidateId ? lots.candidateItems : lots.viewerItems;
    const card = lot.find((offered) => offered.photocardId === photocardId);
    return card ? stepQuantity(selection, ownerId, card, quantity) : selection;
  }, emptySelection);
}

export const getSelectedItems = (selection: Selection) =>
  [...selection.values()].filter(({ quantity }) => quantity > 0);
