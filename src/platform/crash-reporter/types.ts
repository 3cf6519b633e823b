import type { Breadcrumb, ReactNativeOptions } from '@sentry/react-native';
import type { ComponentType } from 'react';

export type { Breadcrumb, ErrorEvent } from '@sentry/react-native';

export type CrashReporterOptions = Pick<
  ReactNativeOptions,
  | 'dsn'
  | 'enabled'
  | 'environment'
  | 'sendDefaultPii'
  | 'tracesSampleRate'
  | 'enableLogs'
  | 'replaysOnErrorSampleRate'
  | 'replaysSessionSampleRate'
  | 'beforeBreadcrumb'
  | 'beforeSend'
  | 'beforeSendTransaction'
> & {
  /** Records the phone's screen, with texts, inputs and pictures masked. The browser never records. */
  isScreenReplayInstalled: boolean;
};

type ReportContext = {
  tags?: Record<string, string>;
  extra?: Record<string, unknown>;
};

type LogValue = string | number | boolean | undefined;

/**
 * The crash reporting service. Nothing here fails or waits: without `init`, or with reporting switched off, every call
 * does nothing and the service's code is never loaded.
 */
export type CrashReporter = {
  init(options: CrashReporterOptions): void;
  captureException(error: Error, context?: ReportContext): void;
  captureMessage(message: string, context?: ReportContext & { level?: 'info' | 'warning' | 'error' }): void;
  addBreadcrumb(breadcrumb: Breadcrumb): void;
  setTag(key: string, value: string): void;
  setTags(tags: Record<string, string>): void;
  /** `null` removes the context. */
  setContext(name: string, context: Record<string, unknown> | null): void;
  /** A line in the reporter's log; no event. */
  logInfo(message: string, attributes?: Record<string, LogValue>): void;
  /** Wraps the app's root component, so that reports tell what was touched last. */
  wrapRoot<Props extends Record<string, unknown>>(root: ComponentType<Props>): ComponentType<Props>;
};

export type Sentry = typeof import('@sentry/react-native');
