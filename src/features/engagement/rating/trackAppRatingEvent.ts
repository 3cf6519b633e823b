/*
 * Sends the rating events to analytics, adding the app's major version to their properties. The
 * two helpers at the end fix the source, so callers can't mix up where an event came from.
 */
import { trackCustomEvent } from '@/core/analytics/track';
import { APP_VERSION } from '@/core/config';

/**
 * "3.12.1" gives 3; a missing or unreadable version parses to NaN and becomes 0.
 */
const getMajorVersion = (version = '') => Number.parseInt(version, 10) || 0;

const APP_RATING_MAJOR_VERSION = getMajorVersion(APP_VERSION);

type AppRatingEvent =
  | 'app_rating_eligible'
  | 'app_rating_request_unavailable'
  | 'app_rating_request_attempted'
  | 'app_rating_request_failed'
  | 'app_rating_store_opened'
  | 'app_rating_store_open_failed';

export function trackAppRatingEvent(name: AppRatingEvent, properties: { source: string; error?: string }): void {
  trackCustomEvent(name, { major_version: APP_RATING_MAJOR_VERSION, ...properties });
}

export const trackAppRatingEligible = () => trackAppRatingEvent('app_rating_eligible', { source: 'photocard_views' });

export const trackManualAppRating = (isOpened: boolean) =>
  trackAppRatingEvent(isOpened ? 'app_rating_store_opened' : 'app_rating_store_open_failed', { source: 'settings' });
