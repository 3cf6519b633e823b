/*
 * Turns an artist's members, albums and cards into the flat list of rows that the page draws.
 * Members and albums go the same way: filter by the query, sort, cut into chunks of `columns`,
 * then put the controls in front, with an `empty` row if nothing is left. Cards are neither
 * filtered nor sorted here, and a notice from `getCardsNotice` takes the place of their rows. The
 * sorts work on copies, so the arrays passed in keep their order.
 */
import { compareArtistMembers } from '@/domain/catalogue/compareArtistMembers';
import type { Album, ArtistMemberEntry } from '@/domain/records/catalogue';
import type { Photocard } from '@/domain/records/photocards';
import { formatDate } from '@/ui/dates/formatDate';
import { chunkByColumns } from '@/ui/layout/gridColumns';
import { type CardsNoticeRow, type CardsState, getCardsNotice } from '../detail/cardsNotice';
import { byName, getTime } from '../detail/order';
import type { ArtistSort, SectionView } from './artistDetailState';

/**
 * `DetailList` takes `id` as the key and `type` for recycling, so ids must be unique within one
 * list. It also knows `photocard-row` by name, to give such rows their fixed height.
 */
export type ArtistDetailListItem =
  | CardsNoticeRow
  | { type: 'tabs' | 'member-controls' | 'album-controls' | 'former-member-title'; id: string }
  | { type: 'member-row'; id: string; members: ArtistMemberEntry[] }
  | { type: 'album-row'; id: string; albums: Album[] }
  | { type: 'photocard-row'; id: string; photocards: Photocard[] };

// The controls keep one id whatever is typed or chosen: under another, the field would be built anew and lose its focus.
const MEMBER_CONTROLS = { type: 'member-controls', id: 'controls-members' } as const;
const ALBUM_CONTROLS = { type: 'album-controls', id: 'controls-albums' } as const;
const FORMER_TITLE = { type: 'former-member-title', id: 'former-member-title' } as const;
const EMPTY = { type: 'empty', id: 'empty' } as const;

export function buildMemberRows(
  entries: readonly ArtistMemberEntry[],
  { sort, query }: SectionView,
  columns: number,
): ArtistDetailListItem[] {
  const shown = sortArtistMembers(filterArtistMembers(entries, query), sort);
  // The controls stay even without a match, or there would be no field left in which to change the
  // query.
  if (shown.length === 0) return [MEMBER_CONTROLS, EMPTY];

  // Both groups number their rows from 0, so the prefix is what keeps `active-member-row-0` and
  // `former-member-row-0` apart.
  const toRows = (group: string, groupEntries: ArtistMemberEntry[]) =>
    chunkByColumns(groupEntries, columns).map((members, index): ArtistDetailListItem => ({
      type: 'member-row',
      id: `${group}-member-row-${index}`,
      members,
    }));
  // Splitting after the sort keeps the chosen order inside each group.
  const current = shown.filter(({ leaveDate }) => !leaveDate);
  const former = shown.filter(({ leaveDate }) => leaveDate);
  const formerRows = former.length > 0 ? [FORMER_TITLE, ...toRows('former', former)] : [];
  return [MEMBER_CONTROLS, ...toRows('active', current), ...formerRows];
}

export function buildAlbumRows(
  all: readonly Album[],
  { sort, query }: SectionView,
  columns: number,
): ArtistDetailListItem[] {
  const rows = chunkByColumns(sortArtistAlbums(filterArtistAlbums(all, query), sort), columns).map(
    (albums, index): ArtistDetailListItem => ({ type: 'album-row', id: `album-row-${index}`, albums }),
  );
  return [ALBUM_CONTROLS, ...(rows.length > 0 ? rows : [EMPTY])];
}

export function buildPhotocardRows(
  state: CardsState,
  all: readonly Photocard[],
  columns: number,
): ArtistDetailListItem[] {
  // A notice stands alone, without controls, as cards have no filter or order of their own.
  const notice = getCardsNotice(state, all.length > 0);
  if (notice) return [notice];
  return chunkByColumns(all, columns).map((photocards, index) => ({
    type: 'photocard-row',
    id: `photocard-row-${index}`,
    photocards,
  }));
}

function sortArtistMembers(entries: readonly ArtistMemberEntry[], sort: ArtistSort): ArtistMemberEntry[] {
  if (sort === 'name') return [...entries].sort((a, b) => byName(a.member, b.member));
  // `default` ends here, as would an album order such as `newest`, which the type lets through.
  if (sort !== 'oldest' && sort !== 'youngest') return [...entries].sort(compareArtistMembers);

  // Undated members are set aside and appended, so turning the direction round doesn't bring them
  // to the front.
  const direction = sort === 'oldest' ? 1 : -1;
  const dated = entries.filter(({ member }) => member.birthDate);
  dated.sort((a, b) => direction * (getTime(a.member.birthDate) - getTime(b.member.birthDate)));
  return [...dated, ...entries.filter(({ member }) => !member.birthDate)];
}

function sortArtistAlbums(albums: readonly Album[], sort: ArtistSort): Album[] {
  if (sort === 'name') return [...albums].sort(byName);
  // Whatever is neither `name` nor `oldest` sorts newest first. Unlike members, undated albums
  // take part in the comparison and change ends with the direction.
  const direction = sort === 'oldest' ? 1 : -1;
  return [...albums].sort((a, b) => direction * (getTime(a.releaseDate) - getTime(b.releaseDate)));
}

const filterArtistMembers = (entries: readonly ArtistMemberEntry[], query: string) =>
  entries.filter(({ member, positions = [] }) => matches([member.name, ...positions], query));

const filterArtistAlbums = (albums: readonly Album[], query: string) =>
  albums.filter(({ name, type, releaseDate }) => matches([name, type, formatDate(releaseDate, 'yyyy')], query));

/**
 * The parts become one text, so "vocal" finds `main_vocal` and a query may run from one part into
 * the next. A blank query normalises to an empty text, which every text includes.
 */
const matches = (parts: string[], query: string) => normalize(parts.join(' ')).includes(normalize(query));

/** Neither case nor accents count: "noemie" finds "Noémie". */
const normalize = (text: string) =>
  text
    .trim()
    .toLowerCase()
    .normalize('NFD')
    .replace(/\p{Diacritic}/gu, '');
