import type { CardStatus } from '@/domain/enums/photocards';
import type { TradeRequestSource } from '@/domain/enums/trading';
import { encodePathSegment as segment, encodeUriText as encode } from './pathText';

/** The kinds of search result that have a full list of their own. */
const searchCatalogSegments = {
  ARTIST: 'artists',
  ALBUM: 'albums',
  MEMBER: 'members',
  LABEL: 'labels',
  USER: 'profiles',
} as const;

export type SearchCatalogType = keyof typeof searchCatalogSegments;

/** The kind that a segment of `routes.searchCatalog` names, in whatever case it is written. */
export const getSearchCatalogEntity = (pathSegment = '') =>
  (Object.keys(searchCatalogSegments) as SearchCatalogType[]).find(
    (type) => searchCatalogSegments[type] === pathSegment.toLowerCase(),
  );

export type CatalogueProposalResource = 'artist' | 'album' | 'member' | 'label' | 'pob';

/** What a new catalogue proposal starts from: the text typed into a selector, or the artist that it belongs to. */
type CatalogueProposalTarget = { search: string; relatedArtistIds: readonly string[] } | { id: string };

/**
 * The paths of all screens. Every inserted value is encoded, so that an id from a link can't lead to another screen;
 * no builder ever fails.
 */
export const routes = {
  authEntry: () => '/auth-entry',
  login: () => '/login',
  register: (options?: { authEntryTracked?: boolean }) =>
    options?.authEntryTracked ? '/register?authEntryTracked=true' : '/register',
  forgotPassword: () => '/forgot-password',
  resetPassword: () => '/reset-password',
  usernameSetup: (options?: { newAccount?: boolean }) =>
    options?.newAccount ? '/username-setup?newAccount=true' : '/username-setup',
  welcome: () => '/welcome',
  artistSelection: () => '/artist-selection',

  home: () => '/',
  activity: () => '/activity',
  search: () => '/search',
  searchCatalog: (type: SearchCatalogType, query: string) =>
    `/search-catalog/${searchCatalogSegments[type]}${query ? `?query=${encode(query)}` : ''}`,
  library: () => '/library',
  recentAdditions: () => '/recent-additions',
  dailyChallenge: () => '/daily-challenge',
  games: () => '/games',
  chat: (conversationId?: string) => (conversationId ? `/chat/${segment(conversationId)}` : '/chat'),
  /** A room whose first message creates the conversation. Until then it has no title but this name. */
  chatNew: (targetUserId: string, name: string | null) =>
    `/chat/new?targetUserId=${encode(targetUserId)}&username=${encode(name ?? '')}`,

  goals: () => '/goals',
  goal: (goalId: string) => `/goals/${segment(goalId)}`,
  goalWant: (goalId: string) => `/goals/${segment(goalId)}/want`,
  goalMatches: (goalId: string) => `/goals/${segment(goalId)}/matches`,
  binder: (binderId: string) => `/binders/${segment(binderId)}`,
  /** Opens a physical binder at the slot that should hold the card. */
  binderLocation: (at: { binderId: string; pageId: string; slotIndex: number }, photocardId: string) =>
    `/binders/${segment(at.binderId)}?pageId=${encode(at.pageId)}&slotIndex=${at.slotIndex}&photocardId=${encode(photocardId)}`,
  createBinder: () => '/binders/create',
  binderSettings: (binderId: string) => `/binders/settings?binderId=${encode(binderId)}`,
  trading: () => '/trading',
  /** The trading tab, turned to its matches whatever it showed last. */
  tradingMatches: () => '/trading?view=matches',
  tradingRequests: () => '/trading/requests',
  tradingRequest: (requestId: string) => `/trading/requests/${segment(requestId)}`,
  /** With a `requestId`, a counterproposal to that request. */
  tradingComposer: (candidateId: string, source: TradeRequestSource, requestId?: string) =>
    `/trading/requests/new?candidateId=${encode(candidateId)}&source=${encode(source)}${requestId ? `&requestId=${encode(requestId)}` : ''}`,
  tradingSafety: (requestId: string) => `/trading/safety?requestId=${encode(requestId)}`,

  profile: (userId: string) => `/profiles/${segment(userId)}`,
  profileAchievements: (userId: string) => `/profiles/${segment(userId)}?tab=achievements`,
  profileFollows: (userId: string, initialTab?: 'followers' | 'following') =>
    `/profiles/${segment(userId)}/follows${initialTab ? `?initialTab=${initialTab}` : ''}`,
  profileCollection: (userId: string, status?: CardStatus) =>
    `/profiles/${segment(userId)}/collection${status ? `?status=${encode(status)}` : ''}`,
  photocard: (photocardId: string) => `/photocards/${segment(photocardId)}`,
  /** With a `proposal`, edits that one of the collector's own. */
  photocardEditProposal: (photocardId: string, proposal?: { submissionType: string; proposalId: string }) =>
    `/photocards/${segment(photocardId)}/edit-proposal${proposal ? `?submissionType=${encode(proposal.submissionType)}&proposalId=${encode(proposal.proposalId)}` : ''}`,
  photocardCommunity: (photocardId: string, status: CardStatus) =>
    `/photocards/${segment(photocardId)}/community/${segment(status)}`,
  album: (publicId: string) => `/albums/${segment(publicId)}`,
  artist: (publicId: string) => `/artists/${segment(publicId)}`,
  member: (publicId: string) => `/members/${segment(publicId)}`,
  label: (publicId: string) => `/labels/${segment(publicId)}`,

  scan: () => '/scan',
  scanDetail: (imageUri: string) => `/scan/detail?uri=${encode(imageUri)}`,
  scanDropZoneDetail: (itemId: string) => `/scan/detail?itemId=${encode(itemId)}`,
  scanPropose: (sourceUri: string, itemId?: string, imageDraft?: string) =>
    [
      `/scan/propose?sourceUri=${encode(sourceUri)}`,
      itemId && `&itemId=${encode(itemId)}`,
      imageDraft && `&imageDraft=${encode(imageDraft)}`,
    ]
      .filter(Boolean)
      .join(''),
  scanContribute: () => '/scan/contribute',
  scanCatalogueProposal: (resource?: CatalogueProposalResource, target?: CatalogueProposalTarget, editId?: string) => {
    const params = new URLSearchParams();
    if (resource) params.append('resource', resource);
    if (editId) params.append('editId', editId);
    if (target && 'search' in target) {
      params.append('entry', 'selector');
      params.append('query', target.search);
      if (target.relatedArtistIds.length > 0) {
        params.append('relatedArtistIds', JSON.stringify(target.relatedArtistIds));
      }
    } else if (target) {
      params.append('artistId', target.id);
    }
    const query = params.toString();
    return `/scan/catalogue-proposal${query ? `?${query}` : ''}`;
  },
  scanProposals: () => '/scan/proposals',

  settings: () => '/settings',
  settingsAccount: () => '/settings/account',
  settingsAccountProfile: () => '/settings/account/profile',
  settingsAccountUsername: () => '/settings/account/username',
  settingsAccountPassword: () => '/settings/account/password',
  settingsSessions: () => '/settings/sessions',
  settingsNotifications: () => '/settings/notifications',
  settingsIcon: () => '/settings/icon',
  settingsTrading: () => '/settings/trading',
  settingsOffline: () => '/settings/offline',
  settingsPatchNotes: () => '/settings/patch-notes',
  feedback: () => '/feedback',
  feedbackNew: () => '/feedback/new',
  feedbackDetail: (ticketId: string) => `/feedback/${segment(ticketId)}`,
} as const;

/**
 * The page of a catalogue entity, or null when there is nothing to open.
 * Takes the photocard id for photocards and the public id for the other kinds.
 */
export function getCatalogEntityRoute(entityType: string, id: string): string | null {
  switch (entityType) {
    case 'photocard':
      return routes.photocard(id);
    case 'album':
      return routes.album(id);
    case 'artist':
      return routes.artist(id);
    case 'member':
      return routes.member(id);
    case 'label':
      return routes.label(id);
    case 'pob':
      return routes.scanProposals();
    default:
      return null;
  }
}
