import { APP_ENV, CRASH_REPORTER_ADDRESS } from '@/core/config';
import { crashReporter, type CrashReporterOptions, type ErrorEvent } from '@/platform/crash-reporter';
import { classifyExpectedMobileEvent } from './expectedEvents';
import { scrubBreadcrumb, scrubEvent } from './scrubSecrets';

type Extra = Record<string, unknown>;

export function getStartupReporterOptions(): CrashReporterOptions {
  const isStoreBuild = APP_ENV === 'production';
  const replaySampleRate = isStoreBuild ? 0 : 0.1;
  return {
    dsn: CRASH_REPORTER_ADDRESS,
    enabled: !!CRASH_REPORTER_ADDRESS,
    environment: APP_ENV,
    sendDefaultPii: true,
    tracesSampleRate: 0.2,
    enableLogs: true,
    replaysOnErrorSampleRate: replaySampleRate,
    replaysSessionSampleRate: replaySampleRate,
    isScreenReplayInstalled: !isStoreBuild,
    beforeBreadcrumb: scrubBreadcrumb,
    beforeSend: filterEvent,
    beforeSendTransaction: scrubEvent,
  };
}

function filterEvent(event: ErrorEvent): ErrorEvent | null {
  const reason = classifyExpectedMobileEvent(event);
  if (!reason) return scrubEvent(event);
  crashReporter.logInfo('Expected mobile event suppressed', {
    reason,
    release: event.release ?? 'unknown',
    screen: String(event.tags?.current_screen ?? 'unknown'),
  });
  return null;
}

let isInitialized = false;

/** Runs once, when this module is first loaded; later calls do nothing. */
export function initializeStartupObservability(): void {
  if (isInitialized) return;
  isInitialized = true;
  crashReporter.init(getStartupReporterOptions());
}

function toStartupError(error: unknown): Error {
  if (error instanceof Error) return error;
  return new Error(typeof error === 'string' ? error : 'Unknown startup error');
}

/** Reports a failed step of the start as it is. Everything after the start goes through `captureMobileException`. */
export function captureStartupException(error: unknown, phase: string, extra?: Extra): void {
  crashReporter.captureException(toStartupError(error), { tags: { area: 'startup', phase }, extra });
}

export function captureStartupMessage(message: string, phase: string, extra?: Extra): void {
  if (phase === 'startup.timeout') {
    // A slow connection, not a fault.
    crashReporter.logInfo('Expected mobile startup outcome', { phase });
    return;
  }
  crashReporter.captureMessage(message, { level: 'warning', tags: { area: 'startup', phase }, extra });
}

/** Notes in the reporter's log what phones do now and then, such as locking their secure store; no event is sent. */
export function captureExpectedMobileDiagnostic(reason: string, details: Record<string, string>): void {
  crashReporter.logInfo('Expected mobile operational condition', { reason, ...details });
}

initializeStartupObservability();
