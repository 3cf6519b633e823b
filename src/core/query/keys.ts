/*
 * Builds the arrays under which server data is cached and by which it is invalidated. A call gives
 * a new array, which is fine, because the cache compares keys by content. Most optional parts are
 * written as null when missing, so that the later elements keep their places. Renaming or moving
 * an element changes what existing prefixes reach, and entries restored from a stored snapshot
 * keep their old keys.
 */
import type { CardStatus } from '@/domain/enums/photocards';

type Id = string | null | undefined;

/**
 * Only null and undefined become null; 0 and an empty string stay. The cache hashes both to the
 * same text within an array, but its prefix match tells them apart, so one form is needed for both
 * to work.
 */
const orNull = <Value>(value: Value) => value ?? null;

/**
 * The keys of all cached server data that several features share. Invalidation matches by prefix: the `all` of a
 * family reaches everything in it, and the order of the elements is what makes a prefix useful.
 */
export const queryKeysV3 = {
  feed: {
    all: () => ['feed'] as const,
    promotions: () => ['feed', 'promotions'] as const,
    /** Callers append the list limit. */
    upcomingReleases: () => ['feed', 'upcoming-releases'] as const,
    stans: () => ['feed', 'stans'] as const,
  },
  activity: {
    all: () => ['activity'] as const,
    feed: () => ['activity', 'feed'] as const,
  },
  appVersion: {
    all: () => ['app-version'] as const,
    mobilePolicy: () => ['app-version', 'mobile-policy'] as const,
  },
  members: {
    all: () => ['members'] as const,
    // Reaches the birthdays of every date, where `birthdays` needs one month and day.
    birthdaysRoot: () => ['members', 'birthdays'] as const,
    birthdays: (month: number, day: number) => ['members', 'birthdays', month, day] as const,
    /** The order of the artist ids makes no difference. */
    albums: (memberPublicId: string, artistIds?: readonly string[]) =>
      ['members', 'albums', memberPublicId, artistIds?.length ? [...artistIds].sort().join(',') : null] as const,
  },
  search: {
    // Doesn't reach `catalog`: elements are compared whole, and "search-catalog" is another first
    // element than "search".
    all: () => ['search'] as const,
    suggestions: () => ['search', 'suggestions'] as const,
    /** The lists of all records of one kind, with the reader's favourites and follows marked. */
    catalog: () => ['search-catalog'] as const,
    // Leaving out `includeProposed` and passing false give the same entry. The query goes in as it
    // is, so "Ann" and "ann" are cached apart.
    global: (query: string, type: string, limit: number, includeProposed = false) =>
      ['search', 'global', query, type, limit, includeProposed] as const,
  },
  chat: {
    all: () => ['chat'] as const,
    conversations: () => ['chat', 'conversations'] as const,
    /** Callers append "history" for the paged history. */
    messages: (conversationId: string) => ['chat', 'messages', conversationId] as const,
  },
  photocard: {
    all: () => ['photocards'] as const,
    // The context stands before the ids and sizes, so the first five elements reach every variant
    // of one context. With a `pageSize` of 20 for home, the key ends in { type: 'home' }, null,
    // null, 20, null. The order of properties within the context makes no difference to the hash.
    byContext: <Context>(list: {
      context: Context;
      source?: string;
      hydrationMode?: string;
      initialPhotocardId?: Id;
      initialMemberId?: Id;
      pageSize?: number | null;
      maxPages?: number | null;
    }) =>
      [
        'photocards',
        'by-context',
        list.source ?? 'v3',
        list.hydrationMode ?? 'full',
        list.context,
        orNull(list.initialPhotocardId),
        orNull(list.initialMemberId),
        orNull(list.pageSize),
        orNull(list.maxPages),
      ] as const,
    // Its second element differs from that of `byContext`, so a prefix with "by-context" misses
    // these lists; `all` reaches both.
    byContextV3: <Context>(list: { context: Context; limit?: number | null; direction?: string }) =>
      ['photocards', 'by-context-v3', list.context, orNull(list.limit), list.direction ?? 'forward'] as const,
    detail: (photocardId: string) => ['photocards', 'detail', photocardId] as const,
  },
  notifications: {
    all: () => ['notifications'] as const,
    // Without a user this is an entry of its own, ending in null, and no prefix for the
    // preferences of every user.
    preferences: (userId?: Id) => ['notifications', 'preferences', orNull(userId)] as const,
  },
  patchNotes: {
    all: () => ['patch-notes'] as const,
  },
  feedback: {
    all: () => ['feedback'] as const,
    tickets: () => ['feedback', 'tickets'] as const,
    detail: (ticketId: string) => ['feedback', 'detail', ticketId] as const,
  },
  proposals: {
    all: () => ['proposals'] as const,
    /** Without a filter, the prefix of every filtered list. */
    mine: (filter?: { status?: string | null; search?: string | null }) =>
      filter
        ? (['proposals', 'mine', orNull(filter.status), orNull(filter.search)] as const)
        : (['proposals', 'mine'] as const),
    photocardEditContext: (submissionType?: string | null, proposalId?: Id) =>
      ['proposals', 'photocard-edit-context', orNull(submissionType), orNull(proposalId)] as const,
  },
  dailyChallenge: {
    all: () => ['daily-challenge'] as const,
    status: (userId?: Id) => ['daily-challenge', 'status', orNull(userId)] as const,
    // Holds no user id. The first two elements reach the daily and the monthly board together.
    dailyLeaderboard: () => ['daily-challenge', 'leaderboard', 'daily'] as const,
    monthlyLeaderboard: () => ['daily-challenge', 'leaderboard', 'monthly'] as const,
  },
  games: {
    all: () => ['games'] as const,
    activeAttempt: (userId?: Id) => ['games', 'active-attempt', orNull(userId)] as const,
    profile: (userId?: Id) => ['games', 'profile', orNull(userId)] as const,
  },
  trading: {
    all: () => ['trading'] as const,
    /** Everything of one user. */
    user: (userId?: Id) => ['trading', orNull(userId)] as const,
    // The user id comes before the kind of data, which lets `user` reach settings, matches and
    // requests at once.
    settings: (userId?: Id) => ['trading', orNull(userId), 'settings'] as const,
    matchesRoot: (userId?: Id) => ['trading', orNull(userId), 'matches'] as const,
    matches: (userId: Id, section: 'mutual' | 'partial') => ['trading', orNull(userId), 'matches', section] as const,
    // Both the key of the list and the prefix of each single request: invalidating it reaches
    // those too, unless the match is exact.
    requests: (userId?: Id) => ['trading', orNull(userId), 'requests'] as const,
    request: (userId: Id, requestId: string) => ['trading', orNull(userId), 'requests', requestId] as const,
  },
  binders: {
    all: () => ['binders'] as const,
    mine: (userId: Id) => ['binders', 'mine', userId] as const,
    // Apart from `mine`, even for the same user id: a change that shows in both must invalidate
    // both, or the family.
    user: (userId: Id) => ['binders', 'user', userId] as const,
    // The arguments come binder first, the key owner first, so that ['binders', 'detail', userId]
    // reaches one owner's binders. Both may be strings, so the compiler won't notice a swap.
    detail: (binderId: string, userId: Id) => ['binders', 'detail', userId, binderId] as const,
    physicalLocations: (userId: Id, photocardId: string) =>
      ['binders', 'physical-locations', userId, photocardId] as const,
    /** Outside the "binders" root: invalidating the family leaves it alone. */
    physicalDestination: (userId: Id, binderId: string, pageId: string, slotIndex: number, photocardId: string) =>
      ['physical-binder-destination', userId, binderId, pageId, slotIndex, photocardId] as const,
  },
  profile: {
    all: () => ['profile'] as const,
    // Doesn't reach the same user's `stats`, where "stats" stands in the place of the id.
    detail: (userId?: Id) => ['profile', orNull(userId)] as const,
    statsRoot: () => ['profile', 'stats'] as const,
    stats: (userId?: Id) => ['profile', 'stats', orNull(userId)] as const,
  },
  userBadges: {
    all: () => ['user-badges'] as const,
    user: (userId: Id) => ['user-badges', userId] as const,
  },
  userCollection: {
    // Despite its name it reaches neither artists, albums nor members, which have first elements
    // of their own; `invalidationRoots` lists all four.
    all: (userId: Id) => ['user-collection', userId] as const,
    artistsRoot: (userId: Id) => ['user-collection-artists', userId] as const,
    // A missing status stays undefined here, and as a prefix that matches only the entry without a
    // status. To reach every status, use `artistsRoot`; the same holds for albums and members.
    artists: (userId: Id, status?: CardStatus) => ['user-collection-artists', userId, status] as const,
    albumsRoot: (userId: Id) => ['user-collection-albums', userId] as const,
    albums: (userId: Id, status?: CardStatus) => ['user-collection-albums', userId, status] as const,
    membersRoot: (userId: Id) => ['user-collection-members', userId] as const,
    members: (userId: Id, status?: CardStatus) => ['user-collection-members', userId, status] as const,
    /** What a change of the user's collection invalidates: one call for each key. */
    invalidationRoots: (userId: Id) =>
      [
        ['user-collection', userId],
        ['user-collection-artists', userId],
        ['user-collection-albums', userId],
        ['user-collection-members', userId],
      ] as const,
  },
  userPhotocards: {
    all: () => ['user-photocards'] as const,
  },
} as const;
