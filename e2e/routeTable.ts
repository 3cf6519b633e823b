/*
 * Lists, per route, the address to open and the texts its screen must show when all is well, when
 * the service fails, without a connection and for a wrong id. The fault spec flattens the table
 * into `visits`, declares one test for each, and lets `addressOf` put an id into the path. Keys
 * are the route files' paths without ".tsx"; one of its tests compares them with the folder, so
 * adding, moving or deleting a route means changing its row. Ids of sample records are mostly
 * looked up by name as the module loads, so nothing here needs a running service.
 */
import { binderIdOf } from '../service/rest/binders/sampleData';
import { artistIdOf } from '../service/rest/catalogue/sample/planCatalogue';
import { conversationIdOf } from '../service/rest/chat/sampleData';
import { popularCardId } from '../service/rest/collection/sample/popularCard';
import { ticketIdOf } from '../service/rest/feedback/sampleData';
import { goalIdOf } from '../service/rest/goals/sampleData';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { changeIds } from '../service/rest/proposals/sample/cardProposals';
import { requestIdOf } from '../service/rest/trading/sample/requests';
import { userIdOf } from '../service/sampleData/collectors';

/**
 * Goes to `getByText`: a string matches any part of a text, whatever its case, while a pattern can
 * demand the whole, as `/^Annika$/` does. Only a string can excuse a line that sounds like an
 * empty answer, since the spec compares seen lines with `shows` by `!==`; a pattern equals none of
 * them.
 */
export type Text = string | RegExp;

/**
 * The optional fields decide which steps a test takes. Without `failed`, the screen must show
 * `shows` even offline and under a 500, and there is no recovery step; `part` is read only in that
 * step, so it has no effect without `failed`. With `failed` but no `offline`, "You are offline"
 * and a Retry are expected. `unknown` adds the visits with wrong ids, and a path with ":id" must
 * have it, or the table's own test fails. `asks` is a limit, not a duty: a request outside it
 * fails the test, a missing one doesn't.
 */
export interface Visit {
  /** ":id" stands for the id. */
  path: string;
  /** Absent where no sample record has one: the screen then shows what it shows for an unknown id. */
  id?: string;
  /** Opened without a session. All others are opened as `mina`. */
  asGuest?: true;
  /** The endpoints that it asks before any of them has answered; "*" stands for one segment. */
  asks?: string[];
  /** What it shows once all is well. */
  shows: Text;
  /** What it says when the service fails. A screen without it must be of use all the same. */
  failed?: Text;
  /** What it says without a connection, where that isn't the common notice with its Retry. */
  offline?: Text;
  /** What it says about an id that names nothing. */
  unknown?: Text;
  /**
   * An endpoint that fails for longer than the others, and what the screen says then: once, unless several of its `sections`
   * come from there. It brings what `shows` names.
   */
  part?: { endpoint: string; failed: Text; sections?: number };
}

/** The message in the failing service's answers, which some screens pass on. */
export const SERVICE_MESSAGE = 'The service is out of order';

/**
 * Where a row has a `part`, its text must differ from the row's `failed`, because the recovery
 * waits until one is gone and the other is there. The library, for example, goes from "Failed to
 * load your binders" to this one.
 */
const WENT_WRONG = 'Something went wrong. Please try again.';
/**
 * Serves as `failed` for whole lists, and as the `part` text on a goal and a profile, whose own
 * record has loaded by then.
 */
const NOT_LOADED = 'Failed to load content. Please try again.';
/**
 * On the trading tab two sections say this at once, hence `sections: 2` there. For a request it
 * stands for a failure and for an unknown id alike.
 */
const TRADING_FAILED = 'The action could not be completed.';
/**
 * The trading tab can't do without the settings, so this is its `failed`, and the matches fail as
 * its `part`. A single request has it the other way round: the request comes first, and only then
 * may the settings be what is missing.
 */
const NO_TRADING_SETTINGS = 'Trading settings could not be loaded.';
/**
 * As an `offline` text it takes the place of "You are offline" and also spares the screen the
 * check for a Retry. `/goals/new` goes without it and is held to the common notice.
 */
const GOALS_OFFLINE = 'Connect to the Internet to view your goals.';
/**
 * Holds "another account", which the spec takes for a claim that nothing is there. A goal screen
 * that shows it during the outage therefore fails; the wrong ids are opened only after that check.
 */
const NO_SUCH_GOAL = 'This goal is unavailable or belongs to another account.';
/**
 * Any card will do, whichever the list puts first: a text that ends in " • 2024" matches, one that
 * ends in " • 1999" doesn't.
 */
const CARD_TILE = / • 20\d\d$/;

/**
 * As the `part` of an album or a member it is missing from their `asks` on purpose: it may be
 * asked only once the record itself has answered, so a request for it while everything fails is an
 * error.
 */
const CARD_LIST = '/photocards/by-context/v3';
/**
 * Also allowed to the binder sheets, since the home page below them sends its own requests.
 */
const HOME = ['/albums/upcoming', '/promotions/active', '/activities/feed', '/feed/stans', CARD_LIST];
/**
 * Two entries, because "*" covers a single segment: the first doesn't match a path with one more
 * segment behind the user.
 */
const COLLECTION = ['/user-photocards/users/*', '/user-photocards/users/*/*'];

/**
 * Shared by both visits of the card viewer, which add their own `path` and `asks`; only the one
 * with a list as its context may ask for `CARD_LIST`. The `offline` text begins with "No offline",
 * the one "No …" that the spec doesn't take for an empty answer. "Photocard not found" has no such
 * exception, so it must not appear while the service is merely failing.
 */
const viewer = {
  id: specialCardIds.sixPobs,
  shows: 'Manage quantities',
  failed: SERVICE_MESSAGE,
  offline: 'No offline photocard snapshot is available yet.',
  unknown: 'Photocard not found',
};

/**
 * Found by its title, the same text that the library and the list of goals wait for; renaming the
 * sample goal means changing those rows too.
 */
const goalId = goalIdOf('The whole moon');
/**
 * Must be a binder of `mina`, who is signed in for these visits. The page takes the id from its
 * path, the settings sheet from its query.
 */
const binderId = binderIdOf('mina', 'Top loaders');

/** Every file of `src/routes`, with what its screen says under each fault. Several visits of one route go into a list. */
export const routeTable: Record<string, Visit | Visit[]> = {
  'auth-entry': { asGuest: true, path: '/auth-entry', shows: 'Skip' },
  login: { asGuest: true, path: '/login', shows: 'Continue with Google' },
  register: { asGuest: true, path: '/register', shows: 'Create your account' },
  'forgot-password': { asGuest: true, path: '/forgot-password', shows: 'Send reset link' },
  'reset-password': { asGuest: true, path: '/reset-password?token=mailed', shows: 'New password' },
  gallery: { asGuest: true, path: '/gallery?section=sheet', shows: 'Open a sheet with a form' },
  '+not-found': { asGuest: true, path: '/no/such/page', shows: 'Skip' },

  '(auth)/username-setup': {
    path: '/username-setup?newAccount=true',
    asks: ['/profiles/*/stats'],
    shows: 'Choose your username',
  },
  '(auth)/welcome': { path: '/welcome', shows: 'Add and Share' },
  '(auth)/artist-selection': {
    path: '/artist-selection',
    asks: ['/artists', '/profiles/*'],
    shows: 'AURORA TAXI',
    failed: WENT_WRONG,
  },

  '(auth)/(tabs)/index': { path: '/', asks: HOME, shows: 'Thaw', failed: NOT_LOADED },
  '(auth)/activity': { path: '/activity', asks: ['/activities/feed'], shows: 'followed you', failed: NOT_LOADED },

  '(auth)/(tabs)/explore': { path: '/explore', asks: [CARD_LIST], shows: CARD_TILE, failed: NOT_LOADED },
  '(auth)/recent-additions': { path: '/recent-additions', asks: [CARD_LIST], shows: CARD_TILE, failed: NOT_LOADED },
  '(auth)/search': { path: '/search', asks: ['/search/suggestions'], shows: 'Foxlight', failed: WENT_WRONG },
  '(auth)/search-catalog/[entity]': {
    path: '/search-catalog/:id?query=fox',
    id: 'artists',
    asks: ['/artists'],
    shows: 'Foxlight',
    failed: WENT_WRONG,
    unknown: 'Not found',
  },
  '(auth)/artists/[publicId]': {
    path: '/artists/:id',
    id: 'foxlight',
    asks: ['/artists/*'],
    shows: 'Moderator · Maintainer',
    failed: 'Error loading artist',
    unknown: 'Not found',
    part: { endpoint: '/artists/*/moderators', failed: 'Could not load moderators.' },
  },
  '(auth)/albums/[publicId]': {
    path: '/albums/:id',
    id: 'foxlight-wintering',
    asks: ['/albums/*'],
    shows: 'Photobook ver.',
    failed: WENT_WRONG,
    unknown: 'Not found',
    part: { endpoint: CARD_LIST, failed: 'Error loading photocards' },
  },
  '(auth)/members/[publicId]': {
    path: '/members/:id',
    id: 'nari',
    asks: ['/members/*'],
    shows: 'Marble Run',
    failed: 'Error loading member',
    unknown: 'Not found',
    part: { endpoint: CARD_LIST, failed: 'Error loading photocards' },
  },
  '(auth)/labels/[publicId]': {
    path: '/labels/:id',
    id: 'blue-hour-music',
    asks: ['/labels/*'],
    shows: 'KORALIE',
    failed: WENT_WRONG,
    unknown: 'Not found',
  },

  '(auth)/photocards/[initialPhotocardId]': [
    { ...viewer, path: '/photocards/:id', asks: ['/photocards/*'] },
    {
      ...viewer,
      path: `/photocards/:id?context=${encodeURIComponent('{"type":"home","sort":"recent"}')}`,
      asks: ['/photocards/*', CARD_LIST],
    },
  ],
  '(auth)/photocards/[initialPhotocardId]/community/[status]': {
    path: '/photocards/:id/community/have',
    id: popularCardId,
    asks: ['/user-photocards/*/community-stats', '/user-photocards/*/community/have'],
    shows: /^\d\d$/,
    failed: WENT_WRONG,
    unknown: WENT_WRONG,
  },
  '(auth)/photocards/[initialPhotocardId]/edit-proposal': [
    {
      path: '/photocards/:id/edit-proposal',
      id: specialCardIds.sixPobs,
      asks: ['/photocards/*'],
      shows: 'Replace front image',
      failed: SERVICE_MESSAGE,
      unknown: 'Photocard not found',
    },
    {
      // The card is the proposal's own, whatever the path names.
      path: '/photocards/any/edit-proposal?submissionType=change&proposalId=:id',
      id: changeIds.pending,
      asks: ['/users/photocard-proposals/change/*/edit-context'],
      shows: 'Replace front image',
      failed: SERVICE_MESSAGE,
      unknown: 'Proposal not found',
    },
  ],

  '(auth)/(tabs)/library': {
    path: '/library',
    asks: ['/binders', '/profiles/*/stats', '/collection-goals'],
    shows: 'The whole moon',
    failed: 'Failed to load your binders',
    offline: 'Library unavailable offline',
    part: { endpoint: '/collection-goals', failed: WENT_WRONG },
  },
  '(auth)/binders/[binderId]': {
    path: '/binders/:id',
    id: binderId,
    asks: ['/binders/*'],
    shows: 'Never for trade',
    failed: WENT_WRONG,
    offline: 'Open your library once while online',
    unknown: WENT_WRONG,
  },
  // These two lie over the home page.
  '(auth)/binders/create': { path: '/binders/create', asks: HOME, shows: 'Create binder' },
  '(auth)/binders/settings': {
    path: '/binders/settings?binderId=:id',
    id: binderId,
    asks: ['/binders/*', ...HOME],
    shows: 'Binder name',
    failed: WENT_WRONG,
    unknown: WENT_WRONG,
  },
  '(auth)/goals/index': {
    path: '/goals',
    asks: ['/collection-goals'],
    shows: 'The whole moon',
    failed: WENT_WRONG,
    offline: GOALS_OFFLINE,
  },
  '(auth)/goals/[id]': [
    {
      path: '/goals/:id',
      id: goalId,
      asks: ['/collection-goals/*'],
      shows: CARD_TILE,
      failed: WENT_WRONG,
      offline: GOALS_OFFLINE,
      unknown: NO_SUCH_GOAL,
      part: { endpoint: '/photocards/reduced/batch', failed: NOT_LOADED },
    },
    { path: '/goals/new', asks: [CARD_LIST], shows: CARD_TILE, failed: NOT_LOADED },
  ],
  '(auth)/goals/[id]/matches': {
    path: '/goals/:id/matches',
    id: goalId,
    asks: ['/collection-goals/*'],
    shows: 'Prepare a request',
    failed: 'Could not load goal matches.',
    offline: GOALS_OFFLINE,
    unknown: NO_SUCH_GOAL,
  },
  '(auth)/goals/[id]/want': {
    path: '/goals/:id/want',
    id: goalId,
    asks: ['/collection-goals/*/want'],
    shows: 'missing cards will be added',
    failed: WENT_WRONG,
    offline: GOALS_OFFLINE,
    unknown: WENT_WRONG,
  },

  // Photos lie on the device. What the service does to a scan or a batch is tried in their own journeys.
  '(auth)/(tabs)/scan': { path: '/scan', shows: 'Scan your photocards' },
  '(auth)/scan/detail': { path: '/scan/detail?itemId=:id', shows: 'Not found', unknown: 'Not found' },
  '(auth)/scan/propose': { path: '/scan/propose?sourceUri=:id', shows: 'Not found', unknown: 'Not found' },
  '(auth)/scan/contribute': { path: '/scan/contribute', shows: 'Not found' },
  '(auth)/scan/catalogue-proposal': {
    path: '/scan/catalogue-proposal?resource=artist&editId=:id',
    id: 'quilt-club',
    asks: ['/artists/*'],
    shows: 'Thailand',
    failed: 'Could not load this proposal.',
    unknown: 'Could not load this proposal.',
  },
  '(auth)/scan/proposals': {
    path: '/scan/proposals',
    asks: ['/users/proposals'],
    shows: 'Patchwork',
    failed: 'Could not load proposals',
  },

  '(auth)/(tabs)/trading': {
    path: '/trading',
    shows: 'Prepare a request',
    failed: NO_TRADING_SETTINGS,
    part: { endpoint: '/trading/matches', failed: TRADING_FAILED, sections: 2 },
  },
  '(auth)/trading/requests/index': {
    path: '/trading/requests',
    asks: ['/trading/requests'],
    shows: 'Awaiting response',
    failed: 'Requests could not be loaded.',
  },
  '(auth)/trading/requests/new': {
    path: '/trading/requests/new?candidateId=:id',
    id: userIdOf('tofu_trades'),
    asks: ['/trading/matches/*/lots/page'],
    shows: 'Send request',
    failed: TRADING_FAILED,
    unknown: 'This collector pair is currently unavailable.',
  },
  '(auth)/trading/requests/[requestId]': {
    path: '/trading/requests/:id',
    id: requestIdOf('pending-received'),
    asks: ['/trading/requests/*'],
    shows: 'Accept this version',
    failed: TRADING_FAILED,
    unknown: TRADING_FAILED,
    part: { endpoint: '/trading/settings', failed: NO_TRADING_SETTINGS },
  },
  '(auth)/trading/safety': {
    path: '/trading/safety?requestId=:id',
    id: requestIdOf('accepted-sent'),
    asks: ['/trading/requests/*'],
    shows: 'Everything went well',
    failed: TRADING_FAILED,
    unknown: TRADING_FAILED,
  },

  '(auth)/chat/index': {
    path: '/chat',
    asks: ['/users/feedback-tickets'],
    shows: 'Do you sleeve everything?',
    failed: 'Could not load conversations',
  },
  '(auth)/chat/[conversationId]': {
    path: '/chat/:id',
    id: conversationIdOf('annika'),
    asks: [
      '/chat/conversations/*',
      '/chat/conversations/*/messages',
      '/users/feedback-tickets',
      '/auth/one-time-token/generate',
    ],
    shows: /^Annika$/,
    failed: WENT_WRONG,
    unknown: WENT_WRONG,
  },

  '(auth)/profiles/[userId]/index': {
    path: '/profiles/:id',
    id: 'mina',
    asks: ['/profiles/*', '/profiles/*/stats'],
    shows: 'Top loaders',
    failed: 'Could not load user profile.',
    unknown: 'Could not load user profile.',
    part: { endpoint: '/binders/users/*', failed: NOT_LOADED },
  },
  '(auth)/profiles/[userId]/collection': {
    path: '/profiles/:id/collection',
    id: userIdOf('mina'),
    asks: COLLECTION,
    shows: CARD_TILE,
    failed: 'Unable to load this collection.',
    offline: 'No offline snapshot is available for this collection yet.',
    unknown: 'Unable to load this collection.',
  },
  '(auth)/profiles/[userId]/follows': {
    path: '/profiles/:id/follows',
    id: userIdOf('mina'),
    asks: ['/profiles/*/followers', '/profiles/*/following', '/profiles/*/stats'],
    shows: '@fancall_fern',
    failed: 'Could not load users',
    unknown: 'Could not load users',
  },

  '(auth)/(tabs)/games': {
    path: '/games',
    asks: ['/gamification/games/attempts/active', '/gamification/games/profile'],
    shows: 'Choose a game',
  },
  '(auth)/daily-challenge': {
    path: '/daily-challenge',
    shows: 'Guess the member',
    failed: 'Daily Challenge is unavailable right now.',
  },

  '(auth)/settings/index': { path: '/settings', shows: 'Logout' },
  '(auth)/settings/account/index': {
    path: '/settings/account',
    asks: ['/auth/has-credential'],
    shows: 'Update your photo',
  },
  '(auth)/settings/account/profile': {
    path: '/settings/account/profile',
    asks: ['/profiles/*'],
    shows: 'Foxlight',
    failed: WENT_WRONG,
    part: { endpoint: `/artists/${artistIdOf('Foxlight')}`, failed: 'Retry' },
  },
  '(auth)/settings/account/username': { path: '/settings/account/username', shows: 'already your username' },
  '(auth)/settings/account/password': {
    path: '/settings/account/password',
    asks: ['/auth/has-credential'],
    shows: 'Update password',
    failed: WENT_WRONG,
  },
  '(auth)/settings/sessions': {
    path: '/settings/sessions',
    asks: ['/auth/list-sessions'],
    shows: 'Firefox · Mac',
    failed: 'Failed to load sessions',
  },
  '(auth)/settings/notifications': {
    path: '/settings/notifications',
    shows: 'Daily Challenge reminder',
    failed: SERVICE_MESSAGE,
  },
  '(auth)/settings/icon': { path: '/settings/icon', shows: 'Gold Member' },
  '(auth)/settings/offline': { path: '/settings/offline', shows: '0.0 MB' },
  '(auth)/settings/trading': { path: '/settings/trading', shows: 'Pause matching', failed: NO_TRADING_SETTINGS },
  '(auth)/settings/patch-notes': {
    path: '/settings/patch-notes',
    asks: ['/patch-notes'],
    shows: 'Out of the sleeve at last',
    failed: SERVICE_MESSAGE,
  },
  '(auth)/feedback/index': {
    path: '/feedback',
    asks: ['/users/feedback-tickets'],
    shows: 'A shelf for empty binders',
    failed: SERVICE_MESSAGE,
  },
  '(auth)/feedback/new': { path: '/feedback/new', shows: '0/2000' },
  '(auth)/feedback/[ticketId]': {
    path: '/feedback/:id',
    id: ticketIdOf('answered'),
    asks: ['/users/feedback-tickets/*'],
    shows: 'Well spotted!',
    failed: SERVICE_MESSAGE,
    unknown: 'Ticket not found',
  },
};

/**
 * A route with a list, such as the card viewer, gives one visit for each entry. Each `path`
 * becomes a test title with ":id" still in it, and Playwright refuses two equal titles in one
 * file, so no two visits may share a path.
 */
export const visits = Object.values(routeTable).flat();

/**
 * Must not belong to any sample record. The spec also looks for it in request paths, to tell a
 * wrong id's requests from late ones of the screen before.
 */
export const UNKNOWN_ID = '00000000-0000-4000-8000-000000000000';

/**
 * Falls back to `UNKNOWN_ID` for a visit without an id, which is why `/scan/detail` shows "Not
 * found" from the start. The encoding keeps an id within its segment: "../x" turns
 * `/goals/:id/matches` into `/goals/..%2Fx/matches` instead of climbing to another page. It also
 * turns "$" into "%24", so `replace` finds no special pattern in the id. Only the first ":id" is
 * replaced, and a path without one stays as it is.
 */
export const addressOf = (visit: Visit, id = visit.id ?? UNKNOWN_ID) =>
  visit.path.replace(':id', encodeURIComponent(id));
