import type { Photocard } from '@/domain/records/photocards';
import { MAX_BINDER_BULK_SELECTION } from '@/domain/schemas/binder';

/** Takes a card out of the selection or adds it at the end. With no room for it, the very same selection comes back. */
export function toggleBinderPhotocardSelection<Card extends Pick<Photocard, 'id'>>(
  selection: readonly Card[],
  card: Card,
): readonly Card[] {
  if (selection.some(({ id }) => id === card.id)) return selection.filter(({ id }) => id !== card.id);
  return selection.length < MAX_BINDER_BULK_SELECTION ? [...selection, card] : selection;
}
