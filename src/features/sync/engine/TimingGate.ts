import { MAX_TIMER_MS } from '@/core/timers';

const DEFAULT_RATE_LIMIT_PAUSE_MS = 60_000;

type TimingGateOptions = {
  intervalMs: number;
  startSpreadMs: number;
  now: () => number;
  random: () => number;
  /** Called when a start that was refused may be tried again. */
  onWake: () => void;
};

/** Says when the jobs of a lane may start: it spaces those of the background, and holds all after a rate limit. */
export class TimingGate {
  private nextBackgroundAt: number | undefined;
  private blockedUntil = 0;
  private wakeTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly options: TimingGateOptions) {}

  /** The first background job waits a random time, so that phones which come online together don't ask together. */
  initializeBackground(): void {
    const { now, random, startSpreadMs } = this.options;
    this.nextBackgroundAt ??= now() + Math.round(startSpreadMs * random());
  }

  /** After a no, `onWake` follows when the wait is over, unless this is asked again before. */
  canStart({ background }: { background: boolean }): boolean {
    clearTimeout(this.wakeTimer);
    const opensAt = Math.max(this.blockedUntil, background ? (this.nextBackgroundAt ?? 0) : 0);
    const waitMs = opensAt - this.options.now();
    if (waitMs <= 0) return true;
    this.wakeTimer = setTimeout(this.options.onWake, Math.min(waitMs, MAX_TIMER_MS));
    return false;
  }

  /** When the rate limit ends that holds the lane; null without one. */
  getRetryAt(): number | null {
    return this.blockedUntil > this.options.now() ? this.blockedUntil : null;
  }

  startedBackground(): void {
    this.nextBackgroundAt = this.options.now() + this.options.intervalMs;
  }

  /** Takes any failure that has a `status` of 429: a request's, or a download's. */
  blockOnRateLimit(error: unknown): void {
    const { status, retryAt = NaN } = (error ?? {}) as { status?: unknown; retryAt?: number };
    if (status !== 429) return;
    const until = Number.isFinite(retryAt) ? retryAt : this.options.now() + DEFAULT_RATE_LIMIT_PAUSE_MS;
    this.blockedUntil = Math.max(this.blockedUntil, until);
  }
}
