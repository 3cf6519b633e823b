import { ANALYTICS_HOST, ANALYTICS_KEY, IS_LOCAL } from '@/core/config';
import { trimTrailingSlash } from '@/core/navigation/routeKey';
import { resolveRouteScreenContext, type ScreenContext } from '@/core/navigation/screenContext';
import { getSignedInUserId } from '@/core/session/authStore';
import { analyticsService } from '@/platform/analytics';
import { crashReporter } from '@/platform/crash-reporter';
import { type EventParams, parseProperties, sanitizeEventName, sanitizeParams, toShortText } from './eventFields';

export type AnalyticsEvent = {
  type: 'pageview' | 'custom_event' | 'error' | 'outbound' | 'performance';
  /** Needed by custom events. */
  event_name?: string;
  /** The JSON text of a flat record. */
  properties?: string;
  hostname?: string;
  page_title?: string;
  pathname?: string;
  querystring?: string;
  referrer?: string;
  cls?: number;
  fcp?: number;
  inp?: number;
  lcp?: number;
  ttfb?: number;
};

/** A development build records nothing. */
const service = IS_LOCAL ? undefined : analyticsService;
service?.init({ key: ANALYTICS_KEY, host: ANALYTICS_HOST });

let identifiedUserId: string | undefined;

async function syncAnalyticsUserId(): Promise<void> {
  const userId = getSignedInUserId();
  if (!service || userId === identifiedUserId) return;
  try {
    await (userId === undefined ? service.reset() : service.identify(userId));
    identifiedUserId = userId;
  } catch {
    // The next event tries again.
  }
}

async function send(name: string, params: EventParams): Promise<void> {
  await syncAnalyticsUserId();
  await service?.capture(name, params);
}

async function logEvent(name: string, params: Record<string, unknown>): Promise<void> {
  try {
    await send(sanitizeEventName(name), sanitizeParams(params));
  } catch {
    // Usage figures may have gaps; the app goes on.
  }
}

/** Names the screen in crash reports and records that it was shown. */
export async function trackScreen(screen: ScreenContext): Promise<void> {
  if (!service) return;
  const { screenKey, screenName, pathname, entityType, entityId, entityName } = screen;
  const entity = { entityId, entityName, entityType, pathname, screenKey };
  crashReporter.setTag('current_screen', screenKey);
  crashReporter.setTag('current_entity_type', entityType ?? 'none');
  crashReporter.setContext('active_screen', { ...entity, screenName });
  crashReporter.addBreadcrumb({
    type: 'navigation',
    category: 'navigation.screen',
    level: 'info',
    message: screenName,
    data: entity,
  });

  const params = sanitizeParams({ screen_class: screenKey, screen_name: screenName });
  try {
    await send('screen_view', params);
  } catch (error) {
    crashReporter.captureException(error instanceof Error ? error : new Error(String(error)), {
      tags: { area: 'analytics', event: 'screen_view' },
      extra: { ...entity, screenName, ...params },
    });
  }
}

async function trackPageview({ pathname, querystring, page_title }: AnalyticsEvent): Promise<void> {
  const screen = resolveRouteScreenContext(pathname);
  await trackScreen({
    ...screen,
    screenName: toShortText(page_title) ?? screen.screenName,
    pathname: querystring ? `${screen.pathname}?${querystring}` : screen.pathname,
  });
}

/**
 * Records usage. Resolves when the event has been handed over, and doesn't fail when the service does;
 * it fails for a custom event without a name.
 */
export async function track(event: AnalyticsEvent): Promise<void> {
  if (!service) return;
  const { hostname, page_title, querystring, referrer, cls, fcp, inp, lcp, ttfb } = event;
  const pathname = trimTrailingSlash(event.pathname);
  const properties = parseProperties(event.properties);
  switch (event.type) {
    case 'pageview':
      return trackPageview(event);
    case 'custom_event':
      if (event.event_name === undefined) throw new Error('A custom event needs a name');
      return logEvent(event.event_name, { ...properties, hostname, page_title, pathname, querystring, referrer });
    case 'error':
      return logEvent(event.event_name || 'app_error', {
        ...properties,
        error_type: 'app_error',
        hostname,
        page_title,
        pathname,
      });
    case 'outbound':
      return logEvent('outbound_click', { ...properties, hostname, pathname });
    case 'performance':
      return logEvent('performance_metrics', { cls, fcp, hostname, inp, lcp, pathname, ttfb });
  }
}

/** Records what a collector did, with a flat record of details. Nobody waits for it, and it never fails. */
export function trackCustomEvent(name: string, properties: Record<string, unknown> = {}): void {
  void track({ type: 'custom_event', event_name: name, properties: JSON.stringify(properties) });
}

/** Records the screen of a path. */
export async function trackEvent(path: string, options?: { screen_name?: unknown }): Promise<void> {
  const screen = resolveRouteScreenContext(path.startsWith('/') ? path : `/${path}`);
  const name = typeof options?.screen_name === 'string' ? toShortText(options.screen_name) : undefined;
  await trackScreen({ ...screen, screenName: name ?? screen.screenName });
}

/** Records a tap on a promotion. */
export function trackPromotionClick(
  promotionId: string,
  targetType: string,
  targetId: string,
  source = 'promotions_carousel',
): void {
  trackCustomEvent('promotion_click', {
    promotion_id: promotionId,
    target_type: targetType,
    target_id: targetId,
    source,
  });
}
