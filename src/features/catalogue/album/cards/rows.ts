/*
 * Turns the slots of an album's cards into the flat list of rows that the screen draws. Slots are
 * first gathered into runs of the same member, then each run is split into ordinary cards and
 * pre-order benefits, and each part is cut into rows of the given width. A notice about the read,
 * if there is one, goes on top. Row ids are built from the group and a card id, not from
 * positions, so they hold when rows are added further up.
 */
import { compareTexts } from '@/core/i18n/compareTexts';
import type { CatalogueLink } from '@/domain/records/catalogue';
import type { PhotocardSlot } from '@/features/photocards/lists/slots';
import { chunkByColumns } from '@/ui/layout/gridColumns';
import { type CardsNoticeRow, type CardsState, getCardsNotice } from '../../detail/cardsNotice';

/** `primary` is the caption: the card's versions or its POBs. */
export type AlbumSlotGridCell = { slot: PhotocardSlot; primary: string };

export type AlbumListRow =
  | CardsNoticeRow
  | { type: 'member-divider'; id: string; member: CatalogueLink | undefined }
  | { type: 'pob-divider'; id: string }
  | { type: 'slot-row'; id: string; cells: AlbumSlotGridCell[] };

interface RowLayout {
  columns: number;
  /** The caption of a pre-order benefit that names no seller. */
  noPobLabel: string;
}

/**
 * One run of neighbouring slots. It is never empty, as a group is created together with its first
 * slot.
 */
type MemberGroup = { groupKey: string; memberId?: string; slots: PhotocardSlot[] };

/** Each member's cards behind their divider, then their pre-order benefits behind another, in the service's order. */
export function buildAlbumPhotocardRows(
  state: CardsState & { hasRefreshFailed: boolean },
  slots: readonly PhotocardSlot[],
  layout: RowLayout,
): AlbumListRow[] {
  // Gathers the links from all cards, so a divider finds its member even if the slot's own card
  // doesn't list it but another one does.
  const members = new Map(slots.flatMap(({ photocard }) => photocard.members).map((member) => [member.id, member]));

  const rows = groupByMember(slots).flatMap(({ groupKey, memberId, slots: own }): AlbumListRow[] => {
    // The group alone isn't unique, since a member can have several runs. The first card's id
    // tells them apart: runs of A that start with cards 1 and 5 become "id:A-1" and "id:A-5".
    const runId = `${groupKey}-${own[0]!.photocard.id}`;
    const inclusions = own.filter((slot) => !slot.isPob);
    const pobs = own.filter((slot) => slot.isPob);
    return [
      { type: 'member-divider', id: `member-divider-${runId}`, member: memberId ? members.get(memberId) : undefined },
      ...buildAlbumSlotListItems(groupKey, inclusions, layout),
      ...(pobs.length > 0 ? [{ type: 'pob-divider', id: `pob-divider-${runId}` } as const] : []),
      ...buildAlbumSlotListItems(groupKey, pobs, layout),
    ];
  });

  // A notice wins over the failed refresh, so at most one such row is added; two error rows would
  // share the id "error".
  const notice = getCardsNotice(state, slots.length > 0);
  if (notice) return [notice, ...rows];
  return state.hasRefreshFailed ? [{ type: 'error', id: 'error' }, ...rows] : rows;
}

/** A card that names nobody stands alone. */
function resolveAlbumSlotMember({ photocard, slotContext }: PhotocardSlot) {
  // The slot's own member goes first, because a card of several members can stand under each of
  // them. A blank id counts as none and falls through to the card's first member.
  const memberId = slotContext?.memberId.trim() || photocard.members[0]?.id;
  return { memberId, groupKey: memberId ? `id:${memberId}` : `unknown:${photocard.id}` };
}

/** Only neighbours are grouped: the viewer swipes in the service's order, and the list must agree with it. */
function groupByMember(slots: readonly PhotocardSlot[]): MemberGroup[] {
  const groups: MemberGroup[] = [];
  for (const slot of slots) {
    const member = resolveAlbumSlotMember(slot);
    const last = groups.at(-1);
    // Compares with the last group only. For A, A, B, A this gives three groups, not two.
    if (last?.groupKey === member.groupKey) last.slots.push(slot);
    else groups.push({ ...member, slots: [slot] });
  }
  return groups;
}

function buildAlbumSlotListItems(groupKey: string, slots: PhotocardSlot[], layout: RowLayout): AlbumListRow[] {
  // Three cards in two columns give two rows, the second with a single cell. Each row is named
  // after its first card.
  return chunkByColumns(slots, layout.columns).map((row) => ({
    type: 'slot-row',
    id: `row-${groupKey}-${row[0]!.photocard.id}`,
    cells: row.map((slot) => ({ slot, primary: getCaption(slot, layout.noPobLabel) })),
  }));
}

/**
 * Versions "Night" and "Day" read "Day • Night". The label for a missing name applies to benefits
 * only; an ordinary card without versions has an empty caption.
 */
function getCaption({ photocard: { pobs, versions }, isPob }: PhotocardSlot, noPobLabel: string): string {
  const names = isPob ? pobs.map(({ name }) => name) : versions.map(({ version }) => version);
  if (isPob && names.length === 0) return noPobLabel;
  return [...new Set(names)].sort(compareTexts).join(' • ');
}
