/*
 * Turns what happens in the offline library into usage events, and failed runs into crash reports
 * as well. Each tracking method builds a snake_case property object and hands it to one shared
 * `send`, which serializes it. Events about a run share the fields of `describeRun`, while a
 * failure also leaves a breadcrumb and, for an `ApiError`, details of the request. No state is
 * kept between calls, so the caller measures durations and pairs the start of a run with its end.
 */
import { type AnalyticsEvent, track as trackUsage } from '@/core/analytics/track';
import { ApiError } from '@/core/api/ApiError';
import { addMobileBreadcrumb, captureMobileException } from '@/core/errors/capture';
import type { PhotocardViewerSource } from '@/core/navigation/photocardViewerLink';
import { OFFLINE_LIBRARY_SYNC_SCOPE as scope } from '../storage/scopes';
import type { OfflineSyncCounts } from './OfflineSyncService';
import type { OfflinePreparationRequest } from './runRules';

export type DetailOpening = { lastCompletedAt: number | null; photocardId: string; source: PhotocardViewerSource };

export type SnapshotUse = {
  itemCount: number;
  lastCompletedAt: number;
  screen: 'library' | 'binder_detail' | 'collection';
};

type EndedRun = OfflinePreparationRequest & { durationMs: number };

/**
 * Either function can be replaced; what is left out falls back to the app's own tracking and
 * capture.
 */
type Options = {
  track?: (event: AnalyticsEvent) => Promise<void>;
  captureException?: typeof captureMobileException;
};

export type OfflineObservability = ReturnType<typeof createOfflineObservability>;

/** The offline library's usage events and crash reports. An event that can't be sent is dropped. */
export function createOfflineObservability({
  track = trackUsage,
  captureException = captureMobileException,
}: Options = {}) {
  // The catch turns a rejected `track` into a resolved promise, so callers may drop the result
  // without causing an unhandled rejection.
  const send = (name: string, properties: object, type: AnalyticsEvent['type'] = 'custom_event') =>
    track({ event_name: name, properties: JSON.stringify(properties), type }).catch(() => {});

  return {
    trackSyncStarted: (request: OfflinePreparationRequest) => send('offline_sync_started', describeRun(request)),

    trackSyncCompleted: (run: EndedRun & OfflineSyncCounts) =>
      send('offline_sync_completed', {
        binder_count: run.binderCount,
        duration_ms: run.durationMs,
        image_count: run.imageCount,
        photocard_count: run.photocardCount,
        ...describeRun(run),
      }),

    // `error` is split off so that `run` holds only the request and its duration. One failure goes
    // three ways: a breadcrumb, then the exception, then the usage event. The breadcrumb has to
    // come before the capture to be among the steps that led up to it.
    trackSyncFailed({ error, ...run }: EndedRun & { error: Error }) {
      const { durationMs, isAuthenticated, networkOnline, trigger, userId } = run;
      // Shared by the breadcrumb and the event, so both name the same class: the one from the
      // diagnostics for an `ApiError`, otherwise the error's own name.
      const failure = {
        error_class: error instanceof ApiError ? error.diagnostics.errorClass : error.name,
        duration_ms: durationMs,
      };
      // Stays undefined for other errors, and spreading undefined below adds no fields.
      const api = error instanceof ApiError ? describeApiError(error) : undefined;
      addMobileBreadcrumb('offline.sync_failed', { ...failure, network_online: networkOnline, scope, trigger });
      captureException(error, {
        operation: 'offline.sync',
        extra: { durationMs, isAuthenticated, networkOnline, scope, trigger, userId, ...api?.extra },
        tags: { area: 'offline', scope, trigger, ...api?.tags },
      });
      return send('offline_sync_failed', { ...failure, ...describeRun(run) }, 'error');
    },

    trackSnapshotUsed: ({ itemCount, lastCompletedAt, screen }: SnapshotUse) =>
      send('offline_snapshot_used', { item_count: itemCount, last_completed_at: lastCompletedAt, scope, screen }),

    trackOfflineDetailOpened: ({ lastCompletedAt, photocardId, source }: DetailOpening) =>
      send('offline_detail_opened', { last_completed_at: lastCompletedAt, photocard_id: photocardId, scope, source }),
  };
}

/**
 * Picks its fields by name, so `isForeground` and `networkType` are not sent, nor is a field newly
 * added to the request until it is listed here. An unknown connection goes out as null.
 */
const describeRun = ({ isAuthenticated, networkOnline, trigger, userId }: OfflinePreparationRequest) => ({
  is_authenticated: isAuthenticated,
  network_online: networkOnline,
  scope,
  trigger,
  user_id: userId,
});

/**
 * The same facts in two forms: `extra` keeps the raw values, while `tags` turns the status into a
 * string and replaces a missing content type with 'unknown'.
 */
const describeApiError = ({ status, diagnostics }: ApiError) => ({
  extra: {
    api_status: status,
    api_method: diagnostics.method,
    api_response_content_type: diagnostics.responseContentType,
    api_route_template: diagnostics.routeTemplate,
    api_request_id: diagnostics.requestId ?? undefined,
    api_duration_ms: diagnostics.durationMs,
    api_error_class: diagnostics.errorClass,
  },
  tags: {
    'api.status': String(status),
    'api.content_type': diagnostics.responseContentType ?? 'unknown',
    'api.method': diagnostics.method,
    'api.route': diagnostics.routeTemplate,
    'api.error_class': diagnostics.errorClass,
  },
});
