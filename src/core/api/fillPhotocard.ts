import type { Photocard } from '@/domain/records/photocards';
import { fillAbsent } from './fillAbsent';

/** The card as screens take it: what it doesn't name is an empty list. */
export const fillPhotocard = (photocard: Photocard): Photocard =>
  fillAbsent(photocard, { artists: [], members: [], albums: [], versions: [], pobs: [] });
