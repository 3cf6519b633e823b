/** Orders of a collector's own lists; the first is the default. */
export const USER_PHOTOCARD_SORT_OPTIONS = ['added_at_desc', 'album_date_desc', 'artist_group_asc'] as const;
export type UserPhotocardSort = (typeof USER_PHOTOCARD_SORT_OPTIONS)[number];

/** Orders of the cards of an artist or a member. */
export const ARTIST_MEMBER_SORT_OPTIONS = ['createdAt', 'albumReleaseDate'] as const;

/** Orders of the cards of the home feed. */
export const HOME_SORT_OPTIONS = ['recent'] as const;

export const albumsSortFields = ['name', 'releaseDate'] as const;
export const membersSortFields = ['name'] as const;
