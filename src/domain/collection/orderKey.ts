import { DEFAULT_COLLECTION_SORT } from './filters';

interface Named {
  name: string;
}

/** What an entry's place in a view depends on. */
export interface SortableCollectionEntry {
  photocardId: string;
  /** When the card was added to the collection, ISO 8601. */
  createdAt: string;
  photocard: {
    albums: readonly (Named & { releaseDate?: string | null })[];
    artists: readonly Named[];
    members: readonly Named[];
  };
}

/** The end of the year 9999, from which dates are counted down so that the latest sorts first. */
const COLLECTION_SYNC_DESCENDING_DATE_MAX_MICROSECONDS = '253402300799999999';

const LAST_MILLISECOND = Number(COLLECTION_SYNC_DESCENDING_DATE_MAX_MICROSECONDS.slice(0, -3));

/** Sorts after every name, which is written in hexadecimal digits. */
const NO_NAME = '~';

/**
 * Where an entry stands in its view, for `compareCollectionSyncKeys`. The service computes the same texts,
 * so that a view sorted on the device equals the one it would send.
 */
export function collectionSyncOrderKey(entry: SortableCollectionEntry, sort = DEFAULT_COLLECTION_SORT): string[] {
  const { photocardId, photocard } = entry;
  switch (sort) {
    case 'added_at_desc':
      // An entry with an unreadable date goes last instead of costing the collector the whole view.
      return [descendingTime(Date.parse(entry.createdAt) || 0), complementId(photocardId)];
    case 'album_date_desc':
      return [latestRelease(photocard.albums), complementId(photocardId)];
    default:
      return [firstName(photocard.artists), firstName(photocard.albums), firstName(photocard.members), photocardId];
  }
}

/** Compares by code units; an element that the shorter key lacks counts as empty. */
export function compareCollectionSyncKeys(a: readonly string[], b: readonly string[]): -1 | 0 | 1 {
  for (let position = 0; position < Math.max(a.length, b.length); position++) {
    const left = a[position] ?? '';
    const right = b[position] ?? '';
    if (left !== right) return left < right ? -1 : 1;
  }
  return 0;
}

function descendingTime(milliseconds: number): string {
  return `${String(LAST_MILLISECOND - milliseconds).padStart(15, '0')}999`;
}

/** Cards without a dated album come first: nothing sorts before the empty text. */
function latestRelease(albums: SortableCollectionEntry['photocard']['albums']): string {
  const times = albums
    .map(({ releaseDate }) => (releaseDate === null ? 0 : Date.parse(releaseDate ?? '')))
    .filter(Number.isFinite);
  return times.length > 0 ? descendingTime(Math.max(...times)) : '';
}

/** Swaps every hexadecimal digit with its opposite, so that the greatest id sorts first. */
function complementId(id: string): string {
  return id.toLowerCase().replace(/[0-9a-f]/g, (digit) => (15 - parseInt(digit, 16)).toString(16));
}

const utf8 = new TextEncoder();

function firstName(named: readonly Named[]): string {
  const keys = named.map(({ name }) =>
    Array.from(utf8.encode(name), (byte) => byte.toString(16).padStart(2, '0')).join(''),
  );
  return keys.sort()[0] ?? NO_NAME;
}
