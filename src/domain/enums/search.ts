export const SearchEntityType = {
  LABEL: 'LABEL',
  ARTIST: 'ARTIST',
  MEMBER: 'MEMBER',
  ALBUM: 'ALBUM',
  USER: 'USER',
  ORGANIZATION: 'ORGANIZATION',
} as const;
export type SearchEntityType = (typeof SearchEntityType)[keyof typeof SearchEntityType];

/** Results per kind when all kinds are searched at once. */
export const SEARCH_LIMIT_DEFAULT = 5;

/** The most results per kind, for a search narrowed to one. */
export const SEARCH_LIMIT_MAX = 30;
