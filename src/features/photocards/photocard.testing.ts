import type { Photocard } from '@/domain/records/photocards';

/** A card that names nobody and nothing. */
export const createPhotocard = (id: string): Photocard => ({
  id,
  createdAt: '2026-01-01T00:00:00.000Z',
  artists: [],
  members: [],
  albums: [],
  versions: [],
  pobs: [],
});
