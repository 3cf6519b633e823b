type AnalyticsOptions = { key: string | undefined; host: string | undefined };

type AnalyticsParams = Record<string, string | number>;

/**
 * The analytics service. It records only what is handed to it. Without `init`, or without a key or host, every call does
 * nothing and the service's code is never loaded.
 */
export type AnalyticsService = {
  init(options: AnalyticsOptions): void;
  /** Settles when the event stands in the service's queue. */
  capture(name: string, params: AnalyticsParams): Promise<void>;
  identify(userId: string): Promise<void>;
  /** Back to an anonymous user. */
  reset(): Promise<void>;
};
