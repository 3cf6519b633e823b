/*
 * Turns the data of a tapped notification into one opened page or external address. Launch taps
 * and live taps both pass through handleResponse, which parses the data, tries an external url
 * first and then an internal route. The id of the last opened response is kept in the closure, so
 * both kinds of tap must go to the same handler for a repeat to be noticed.
 */
import { getCatalogEntityRoute, routes } from '@/core/navigation/routes';
import type { PushNotificationData } from '@/domain/records/notifications';
import type { Notice, Notifications } from '@/platform/notifications/types';
import { parsePushNotificationData } from './parsePushNotificationData';

type HandlerOptions = {
  currentUserId: string | undefined;
  navigate: (path: string) => void;
  openExternal: (url: string) => unknown;
  onTradingNotificationOpened?: () => void;
};

type LaunchResponse = Pick<Notifications, 'getLastNotificationResponse' | 'clearLastNotificationResponse'>;

/** Opens what a tapped notification names. Both operations tell whether they opened something. */
export function createPushNotificationResponseHandler(options: HandlerOptions) {
  const { currentUserId, navigate, openExternal, onTradingNotificationOpened } = options;
  // The tap that launched the app may also arrive as a live one.
  let lastOpenedId: string | undefined;

  function open(data: PushNotificationData): boolean {
    // An External target whose url is turned down still goes on to getRoute, where its type may
    // yield a page.
    const url = getExternalHttpsUrl(data);
    if (url) {
      openExternal(url);
      return true;
    }
    const route = getRoute(data, currentUserId);
    if (!route) return false;
    navigate(route);
    if (data.target === 'Trading' || data.target === 'TradingRequest') onTradingNotificationOpened?.();
    return true;
  }

  function handleResponse(response: Notice | null): boolean {
    // A response without an id is never taken for a repeat. Just the latest id is held: after taps
    // n1 and n2, a second n1 would open again.
    if (!response || (response.id && response.id === lastOpenedId)) return false;
    const isOpened = open(parsePushNotificationData(response.data));
    // A tap that opened nothing is not remembered, so the same id may be tried again.
    if (isOpened) lastOpenedId = response.id;
    return isOpened;
  }

  function handleInitialResponse(platform: LaunchResponse): boolean {
    const response = platform.getLastNotificationResponse();
    if (!response) return false;
    const isOpened = handleResponse(response);
    // Runs whether or not a page was opened, so a launch tap that leads nowhere is not kept for
    // later.
    platform.clearLastNotificationResponse();
    return isOpened;
  }

  return { handleResponse, handleInitialResponse };
}

/**
 * URL.parse gives null for text it can't read, where the URL constructor would throw. The parsed
 * protocol is compared, so 'http:' and 'javascript:' addresses give undefined.
 */
const getExternalHttpsUrl = ({ target, url }: PushNotificationData) =>
  target === 'External' && url && URL.parse(url)?.protocol === 'https:' ? url : undefined;

/**
 * A missing or empty key gives null, so no route is built with a gap in it.
 */
const routeTo = (build: (key: string) => string, key: string | undefined) => (key ? build(key) : null);

function getRoute(data: PushNotificationData, currentUserId: string | undefined): string | null {
  // The ids in the data serve only when there is no current user.
  const achievements = routeTo(routes.profileAchievements, currentUserId || data.userId || data.username);

  // The type is looked at before the target. Types not listed here fall through to the second
  // switch.
  switch (data.type) {
    case 'cardsAdded':
    case 'albumsAdded':
      return routes.recentAdditions();
    case 'badge_unlocked':
      return achievements;
    case 'daily_challenge_reminder':
      return routes.dailyChallenge();
  }

  switch (data.target) {
    case 'ProposalEntity':
      // Comes before the entity check, so a rejected proposal for album 'a' opens the proposals
      // and not the album.
      if (data.type === 'proposalRejected') return routes.scanProposals();
      return data.entityType && data.entityId ? getCatalogEntityRoute(data.entityType, data.entityId) : null;
    case 'Collection':
      return routes.library();
    case 'Explore':
      return routes.recentAdditions();
    case 'Activity':
      return routes.activity();
    case 'Trading':
      return routes.trading();
    case 'DailyChallenge':
      return routes.dailyChallenge();
    case 'Artist':
      return routeTo(routes.artist, data.id);
    case 'Album':
      return routeTo(routes.album, data.id);
    case 'ChatRoom':
      return routeTo(routes.chat, data.conversationId);
    case 'TradingRequest':
      // The request 'r' gives /trading/requests/r; without a requestId the general trading page
      // opens instead of nothing.
      return routeTo(routes.tradingRequest, data.requestId) ?? routes.trading();
    case 'Profile':
      return routeTo(routes.profile, data.username);
    case 'PhotocardDetails':
      return routeTo(routes.photocard, data.photocardId);
    case 'Binder':
      return routeTo(routes.binder, data.binderId);
    case 'BadgeUnlocked':
      return achievements;
    default:
      return null;
  }
}
