import type { Page } from '@playwright/test';

/**
 * The app's timers of exactly this length never end, from the next page load on. For a test of what the app does before
 * it gives up waiting: a busy machine would lose that race. All other timers run as ever.
 */
export const liftDeadline = (page: Page, milliseconds: number) =>
  page.addInitScript((deadline) => {
    const setTimer = window.setTimeout;
    window.setTimeout = ((run: TimerHandler, delay?: number, ...parts: unknown[]) =>
      setTimer(run, delay === deadline ? 3_600_000 : delay, ...parts)) as typeof window.setTimeout;
  }, milliseconds);
