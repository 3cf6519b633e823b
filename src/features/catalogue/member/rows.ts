import { compareTexts } from '@/core/i18n/compareTexts';
import type { Photocard, PhotocardAlbum } from '@/domain/records/photocards';
import { chunkByColumns } from '@/ui/layout/gridColumns';
import { type CardsNoticeRow, type CardsState, getCardsNotice } from '../detail/cardsNotice';
import { byName, getTime } from '../detail/order';

/** `artistName` is empty where neither the album nor its card names one. */
type MemberAlbumGroup = { album: PhotocardAlbum; artistName: string; photocards: Photocard[] };

export type MemberPhotocardListItem =
  | CardsNoticeRow
  | { type: 'album-header'; id: string; album: PhotocardAlbum; artistName: string }
  | { type: 'photocard-row'; id: string; photocards: Photocard[] };

/**
 * A member's cards, each below the heading of its album: one of `albumIds` if the list is narrowed to these. A card
 * without an album is left out.
 */
export function buildMemberPhotocardRows(
  state: CardsState,
  all: readonly Photocard[],
  columns: number,
  albumIds: readonly string[] = [],
): MemberPhotocardListItem[] {
  const groups = groupPhotocardsByAlbum(all, albumIds);
  const notice = getCardsNotice(state, groups.length > 0);
  if (notice) return [notice];

  return groups.flatMap(({ album, artistName, photocards: own }): MemberPhotocardListItem[] => [
    { type: 'album-header', id: `album-header-${album.id}`, album, artistName },
    ...chunkByColumns(own, columns).map(
      (photocards, index) => ({ type: 'photocard-row', id: `photocard-row-${album.id}-${index}`, photocards }) as const,
    ),
  ]);
}

/** Each group stands where its first card does. */
function groupPhotocardsByAlbum(photocards: readonly Photocard[], albumIds: readonly string[]): MemberAlbumGroup[] {
  const groups = new Map<string, MemberAlbumGroup>();
  for (const photocard of photocards) {
    const chosen = photocard.albums.filter(({ id }) => albumIds.includes(id));
    const album = selectGroupingAlbum(chosen.length > 0 ? chosen : photocard.albums);
    if (!album) continue;
    const group = groups.get(album.id) ?? createAlbumGroup(album, photocard);
    group.photocards.push(photocard);
    groups.set(album.id, group);
  }
  return [...groups.values()];
}

/** A card that came with several albums goes below the latest. */
function selectGroupingAlbum(albums: readonly PhotocardAlbum[]): PhotocardAlbum | undefined {
  return [...albums].sort(
    (a, b) => getTime(b.releaseDate) - getTime(a.releaseDate) || byName(a, b) || compareTexts(a.id, b.id),
  )[0];
}

function createAlbumGroup(album: PhotocardAlbum, photocard: Photocard): MemberAlbumGroup {
  const artists = album.artists.length > 0 ? album.artists : photocard.artists;
  const names = new Set(artists.map(({ name }) => name).filter(Boolean));
  return { album, artistName: [...names].join(' • '), photocards: [] };
}
