/*
 * Builds small records for tests, so that a test spells out only the fields it is about.
 */
import type { ArtistMemberEntry, CatalogueLink } from '@/domain/records/catalogue';
import type { Photocard } from '@/domain/records/photocards';
import type { CardsState } from './cardsNotice';

export const LOADED: CardsState = { isLoading: false, isPaused: false, isError: false };

/** Its name serves as its ids. */
export const link = (name: string): CatalogueLink => ({ id: name, publicId: name, name, image: '' });

/**
 * `fields` is spread last, so a test's values replace the defaults.
 */
export const card = (id: string, fields: Partial<Photocard> = {}): Photocard => ({
  id,
  image: '',
  createdAt: '2024-01-01T00:00:00Z',
  artists: [],
  members: [],
  albums: [],
  versions: [],
  pobs: [],
  ...fields,
});

/**
 * A `member` given in `fields` replaces the built one whole, with its name and birth date.
 */
export const entry = (
  name: string,
  birthDate: string | null,
  fields: Partial<ArtistMemberEntry> = {},
): ArtistMemberEntry => ({ member: { ...link(name), birthDate }, joinDate: null, leaveDate: null, ...fields });
