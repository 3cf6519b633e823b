import { uniqueById } from '@/core/query/uniqueById';
import type { LinkedRecord } from './readiness';

/** The artists that a new album or member starts with. */
export interface InitialArtists {
  /** The one from whose page the form was opened. */
  initialArtist?: LinkedRecord;
  initialArtists?: LinkedRecord[];
}

export const getInitialArtistSelections = ({ initialArtist, initialArtists = [] }: InitialArtists): LinkedRecord[] =>
  uniqueById(initialArtist ? [initialArtist, ...initialArtists] : initialArtists);

/** The empty text when there is none, or several to choose from. */
export const getInitialMainArtistId = ({ initialArtist, initialArtists = [] }: InitialArtists): string =>
  (initialArtist ?? (initialArtists.length === 1 ? initialArtists[0] : undefined))?.id ?? '';
