/*
 * Turns a path into the key and name under which a screen is reported. A path is trimmed of its
 * final slash and tried against an ordered table of patterns; without a match, key and name are
 * made from its segments. Entity pages take another way: isManuallyTrackedScreenPath picks them
 * out, and createDynamicScreenContext builds their context from a name that the caller supplies.
 * The patterns are compiled once, when the module loads, and no call changes them.
 */
import { trimTrailingSlash } from './routeKey';

/** How analytics and crash reports name a screen. */
export type ScreenContext = {
  /** Stable, in snake case: "goal_detail". */
  screenKey: string;
  /** Readable: "Goal", or "Artist: " and a name. */
  screenName: string;
  /**
   * Without a final "/", except for the root itself.
   */
  pathname: string;
  /**
   * The three entity fields are set by createDynamicScreenContext alone; a context resolved from a
   * path lacks them.
   */
  entityType?: EntityScreenType;
  entityId?: string;
  entityName?: string;
};

type EntityScreenType = 'artist' | 'album' | 'member' | 'label' | 'profile';

/** A whole path, in which "*" stands for one segment and a final "(/index)" may be missing. */
function compilePattern(pattern: string): RegExp {
  return new RegExp(`^${pattern.replaceAll('*', '[^/]+').replace('(/index)', '(?:/index)?')}$`);
}

/** The first match wins: "/goals/new" stands before "/goals/*". */
const knownScreens = (
  [
    ['/', 'home', 'Home'],
    ['/activity', 'activity', 'Activity'],
    ['/trading', 'trading', 'Trading'],
    ['/trading/requests/new', 'trading_request_new', 'New Trading Request'],
    ['/trading/requests/*', 'trading_request_detail', 'Trading Request'],
    ['/recent-additions', 'recent_additions', 'Recent Additions'],
    ['/goals', 'goals', 'Goals'],
    ['/goals/new', 'goal_new', 'New Goal'],
    ['/goals/*/want', 'goal_wanted', 'Goal Wanted Cards'],
    ['/goals/*/matches', 'goal_matches', 'Goal Trading Matches'],
    ['/goals/*', 'goal_detail', 'Goal'],
    ['/library', 'library', 'Library'],
    ['/search', 'search', 'Search'],
    ['/search-catalog/*', 'search_catalog', 'Search Catalog'],
    ['/welcome', 'welcome', 'Welcome'],
    ['/artist-selection', 'artist_selection', 'Artist Selection'],
    ['/chat(/index)', 'messages', 'Messages'],
    ['/chat/*', 'conversation', 'Conversation'],
    ['/feedback(/index)', 'feedback', 'Feedback'],
    ['/feedback/new', 'feedback_new', 'New Feedback'],
    ['/feedback/*', 'feedback_detail', 'Feedback Ticket'],
    ['/scan(/index)', 'scan', 'Scan'],
    ['/scan/results', 'scan_results', 'Scan Results'],
    ['/scan/propose', 'scan_propose', 'Propose Photocard'],
    ['/settings(/index)', 'settings', 'Settings'],
    ['/settings/icon', 'settings_app_icon', 'App Icon'],
    ['/settings/notifications', 'settings_notifications', 'Notification Settings'],
    ['/settings/patch-notes', 'settings_patch_notes', 'Patch Notes'],
    ['/settings/sessions', 'settings_sessions', 'Sessions'],
    ['/settings/account(/index)', 'settings_account', 'Account Settings'],
    ['/settings/account/profile', 'settings_account_profile', 'Edit Profile'],
    ['/settings/account/username', 'settings_account_username', 'Change Username'],
    ['/settings/account/password', 'settings_account_password', 'Change Password'],
    ['/binders/create', 'binder_create', 'Create Binder'],
    ['/binders/*', 'binder_detail', 'Binder'],
    ['/profiles/*/follows', 'profile_follows', 'Profile Follows'],
    ['/profiles/*/collection', 'profile_collection', 'Profile Collection'],
    ['/photocards/*/community/*', 'photocard_community', 'Photocard Community'],
    ['/photocards/*', 'photocard_detail', 'Photocard'],
  ] as const
).map(([pattern, screenKey, screenName]) => ({ path: compilePattern(pattern), screenKey, screenName }));

/**
 * Names for segments whose capitalised form would say too little. The keys are compared after "-"
 * and "_" have become spaces, and case counts.
 */
const segmentNames = new Map([
  ['chat', 'Messages'],
  ['icon', 'App Icon'],
  ['index', 'Home'],
  ['propose', 'Propose Photocard'],
  ['results', 'Scan Results'],
]);

/**
 * Apart from profile subpages, these kinds have no row in the table above: resolved by path,
 * "/artists/a1" would become "artists_a1", a different key for every artist.
 */
const entityPages = ['/albums/*', '/artists/*', '/members/*', '/labels/*', '/profiles/*(/index)'].map(compilePattern);

function nameSegment(segment: string): string {
  const words = segment.replace(/[-_]+/g, ' ');
  // "edit-proposal" is first "edit proposal", then "Edit Proposal". Letters that are already
  // capitals stay so.
  return segmentNames.get(words) ?? words.replace(/\b[a-z]/g, (letter) => letter.toUpperCase());
}

/** The context of any path; a path outside the table is named after its segments. */
export function resolveRouteScreenContext(path: string | null | undefined): ScreenContext {
  // Null, undefined and "" all become "/", which the table knows as home. A query is not cut off
  // here, so the caller has to pass the bare path.
  const pathname = trimTrailingSlash(path);
  const known = knownScreens.find((screen) => screen.path.test(pathname));
  if (known) return { screenKey: known.screenKey, screenName: known.screenName, pathname };

  const segments = pathname.split('/').filter(Boolean);
  // Reached by a path of slashes alone, such as "///", which loses just one of them and so misses
  // the "/" row.
  if (segments.length === 0) return { screenKey: 'home', screenName: 'Home', pathname };
  // "/photocards/abc/edit-proposal" gives the key "photocards_abc_edit_proposal": segments are
  // joined by "_", then each character outside letters, digits and "_" becomes "_" too.
  return {
    screenKey: segments.join('_').replace(/\W/g, '_'),
    screenName: segments.map(nameSegment).join(' '),
    pathname,
  };
}

/** The context of an entity's page, whose name holds the entity's own: "Artist: Starlight Club". */
export function createDynamicScreenContext(page: {
  entityType: EntityScreenType;
  entityId: string;
  entityName: string;
  pathname: string;
  prefix: string;
  screenKey: string;
}): ScreenContext {
  // Trimmed once, so that entityName and the name inside screenName agree.
  const entityName = page.entityName.trim();
  return {
    screenKey: page.screenKey,
    screenName: `${page.prefix}: ${entityName}`,
    pathname: trimTrailingSlash(page.pathname),
    entityType: page.entityType,
    entityId: page.entityId,
    entityName,
  };
}

/** Whether the page of this path reports itself, once it knows its entity's name. */
export function isManuallyTrackedScreenPath(path: string | null | undefined): boolean {
  // The same trimming as in the resolver, so "/artists/a1/" and "/artists/a1" get the same answer.
  const pathname = trimTrailingSlash(path);
  return entityPages.some((page) => page.test(pathname));
}
