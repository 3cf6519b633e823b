import type { Photocard } from '@/domain/records/photocards';
import { formatDate } from '@/ui/dates/formatDate';

/** Who is on the card, and their group if they have one. Empty for a card that names nobody. */
export function getNames({ artists, members }: Photocard): { name: string; group?: string } {
  const [artist = '', member = artist] = [artists[0]?.name, members[0]?.name];
  return artist === member || !artist ? { name: member } : { name: member, group: artist };
}

export function getAlbumLine({ albums: [album] }: Photocard): string {
  return [album?.name, formatDate(album?.releaseDate, 'yyyy')].filter(Boolean).join(' • ');
}
