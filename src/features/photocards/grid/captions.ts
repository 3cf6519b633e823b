import type { Photocard } from '@/domain/records/photocards';
import { formatDate } from '@/ui/dates/formatDate';

const join = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(' • ');

/** Empty for a card that names nobody. A soloist is named once. */
export function getNameLine({ artists, members }: Photocard): string {
  const [artist, member] = [artists[0]?.name, members[0]?.name];
  return join(artist, member === artist ? undefined : member);
}

export function getAlbumLine({ albums: [album] }: Photocard): string {
  return join(album?.name, formatDate(album?.releaseDate, 'yyyy'));
}
