import { compareArtistMembers } from '@/domain/catalogue/compareArtistMembers';
import type { AlbumDetail } from '@/domain/records/catalogue';
import type { PhotocardContext } from '@/domain/schemas/photocardContext';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { byName } from '../../detail/order';

export const ALBUM_PHOTOCARD_QUERY_MAX_LENGTH = 100;

export interface AlbumPhotocardFilters {
  /** Cards of any of them; in the order of choosing. */
  memberIds: string[];
  /** Empty for all versions. */
  versionId: string;
  isPob: boolean;
  /** As typed. */
  query: string;
}

export type AlbumFilterOption = { id: string; name: string; image?: string };
export type AlbumFilterOptions = Record<'members' | 'versions', AlbumFilterOption[]>;

export function createEmptyAlbumPhotocardFilters(): AlbumPhotocardFilters {
  return { memberIds: [], versionId: '', isPob: false, query: '' };
}

export function hasActiveAlbumPhotocardFilters({ memberIds, versionId, isPob, query }: AlbumPhotocardFilters): boolean {
  return memberIds.length > 0 || versionId !== '' || isPob || query.trim() !== '';
}

/** Holds only what narrows the list, and in one order, so that equal choices share one cached list. */
export function buildAlbumPhotocardContext(albumId: string, filters: AlbumPhotocardFilters): PhotocardContext {
  const { memberIds, versionId, isPob } = filters;
  const query = filters.query.trim().slice(0, ALBUM_PHOTOCARD_QUERY_MAX_LENGTH);
  return {
    type: 'album',
    albumId,
    ...(memberIds.length > 0 && { memberIds: [...memberIds].sort() }),
    ...(versionId !== '' && { versionId }),
    ...(isPob && { isPob }),
    ...(query !== '' && { query }),
  };
}

/** One artist's members stand in their usual order; those of several artists have none, and go by name. */
export function deriveAlbumPhotocardFilterOptions({
  artists,
  versions,
}: Pick<AlbumDetail, 'artists' | 'versions'>): AlbumFilterOptions {
  const entries = artists
    .flatMap((artist) => artist.members)
    .sort(artists.length === 1 ? compareArtistMembers : (a, b) => byName(a.member, b.member));
  const membersById = new Map(entries.map(({ member }) => [member.id, member]));

  return {
    members: [...membersById.values()].map(({ id, name, image, imageVariants }) => ({
      id,
      name,
      image: resolveImageForSurface('avatar', imageVariants, image),
    })),
    versions: versions.map(({ id, version }) => ({ id, name: version })).sort(byName),
  };
}

/** Four names read "Nari, Danbi +2". */
export function formatSelectedMemberNames(names: readonly string[], limit = 2): string {
  const shown = names.slice(0, limit).join(', ');
  return names.length > limit ? `${shown} +${names.length - limit}` : shown;
}
