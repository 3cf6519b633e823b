/*
 * Holds the fixed list of album types, each with a key, a label and an active flag. The mixtape is
 * the only inactive one and still listed, so whoever uses the list has to look at the flag.
 */
import type { AlbumType } from '@/domain/records/catalogue';

export const albumTypes: AlbumType[] = [
  { key: 'single', label: 'Single', isActive: true },
  { key: 'digital', label: 'Digital Single', isActive: true },
  { key: 'mini', label: 'EP / Mini Album', isActive: true },
  { key: 'full', label: 'Full Album', isActive: true },
  { key: 'repackage', label: 'Repackage', isActive: true },
  { key: 'compilation', label: 'Compilation', isActive: true },
  { key: 'live', label: 'Live', isActive: true },
  { key: 'remix', label: 'Remix', isActive: true },
  { key: 'mixtape', label: 'Mixtape', isActive: false },
];
