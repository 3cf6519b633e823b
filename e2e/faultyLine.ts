import type { Page } from '@playwright/test';
import { SERVICE_MESSAGE } from './routeTable';

declare global {
  interface Window {
    isOnline: boolean;
  }
}

/** "*" stands for one segment. */
export const isEndpoint = (path: string, endpoint: string) =>
  new RegExp(`^${endpoint.replaceAll('*', '[^/]+')}$`).test(path);

function prepareWindow(isOnline: boolean) {
  window.isOnline = isOnline;
  Object.defineProperty(navigator, 'onLine', { get: () => window.isOnline });

  // The pauses between a query's tries, and the second before the app calls itself offline, end in a bound function.
  // Moving the whole clock on would also end the waits for the start and the database, which a busy machine needs.
  const setTimer = window.setTimeout;
  window.setTimeout = ((run: TimerHandler, delay = 0, ...parts: unknown[]) => {
    const isPause = (delay === 1000 || delay === 2000) && String(run).includes('[native code]');
    return setTimer(run, isPause ? 0 : delay, ...parts);
  }) as typeof window.setTimeout;
}

/**
 * Stands between the page and the service. The app's own files and the session always get through: a page can so be
 * opened without a connection, as on a device that has kept both but nothing else.
 */
export class FaultyLine {
  private fails = (_path: string) => false;
  private requests: string[] = [];

  private constructor(
    private readonly page: Page,
    private isOnline: boolean,
  ) {}

  /** To be called before the first page is opened. */
  static async install(page: Page, { isOnline }: { isOnline: boolean }): Promise<FaultyLine> {
    const line = new FaultyLine(page, isOnline);
    await page.addInitScript(prepareWindow, isOnline);
    await page.route('**/api/**', (route) => {
      const path = new URL(route.request().url()).pathname.replace('/api', '');
      if (path === '/auth/get-session' || path.startsWith('/auth/sign-')) return route.continue();
      line.requests.push(path);
      if (!line.isOnline) return route.abort('internetdisconnected');
      return line.fails(path) ? route.fulfill({ status: 500, json: { message: SERVICE_MESSAGE } }) : route.continue();
    });
    return line;
  }

  async reconnect(): Promise<void> {
    this.isOnline = true;
    await this.page.evaluate(() => {
      window.isOnline = true;
      window.dispatchEvent(new Event('online'));
    });
  }

  /** From now on the service answers 500: to everything, or at this endpoint alone. */
  fail(endpoint?: string): void {
    this.fails = (path) => endpoint === undefined || isEndpoint(path, endpoint);
  }

  mend(): void {
    this.fails = () => false;
  }

  /** The paths that were asked for since the last call. */
  takeRequests = () => this.requests.splice(0);
}
