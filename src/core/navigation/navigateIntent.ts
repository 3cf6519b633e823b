import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { trackCustomEvent } from '@/core/analytics/track';
import { arriveOnPage, DETAIL_CHAIN_LIMIT, type DetailChain, isDetailPage, leaveForPage } from './detailChain';
import { encodeSortedParams, normalizePathname, normalizeRouteKey } from './routeKey';

/**
 * One guard in front of the router for the whole app: taps arrive faster than screens open, and a double tap
 * must not stack a screen twice.
 */

type NavigationMethod = 'push' | 'replace';

type NavigateIntentOptions = {
  method?: NavigationMethod;
  /** A push stays a push, however many catalogue pages lie below. */
  preserveBackStack?: boolean;
  /** Names the control that navigated, for analytics: "top_bar_chat". */
  source?: string;
  /** Called instead of a push to the screen that is already showing or opening. */
  onAlreadyOpen?: () => void;
};

export type NavigateIntent = (destination: string, options?: NavigateIntentOptions) => void;

type Flight = { path: string; routeKey: string; timer: ReturnType<typeof setTimeout> };

const SINGLE_FLIGHT_MS = 700;

let currentPath = '/';
let currentRouteKey = '/';
let flight: Flight | undefined;
let detailChain: DetailChain = [];

/** Ends the navigation in flight: its screen has opened, or the stack has changed otherwise. */
export function releaseNavigationIntentTransition(): void {
  clearTimeout(flight?.timer);
  flight = undefined;
}

/** Callers give paths encoded, the router reports them decoded: they are compared decoded. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

function chooseMethod(path: string, { method = 'push', preserveBackStack }: NavigateIntentOptions): NavigationMethod {
  const isChainFull =
    isDetailPage(currentPath) && isDetailPage(path) && detailChain.length >= DETAIL_CHAIN_LIMIT && !preserveBackStack;
  return isChainFull ? 'replace' : method;
}

function findDuplicate(routeKey: string): 'same_destination' | 'single_flight' | undefined {
  if (routeKey === currentRouteKey) return 'same_destination';
  return routeKey === flight?.routeKey ? 'single_flight' : undefined;
}

/** Opens a screen by its path, unless it is already showing or opening. Never fails. */
export function useNavigateIntent(): NavigateIntent {
  const router = useRouter();
  return useCallback(
    (destination, options = {}) => {
      const path = decode(normalizePathname(destination));
      const routeKey = decode(normalizeRouteKey(destination));
      const duplicate = options.method !== 'replace' && findDuplicate(routeKey);
      if (duplicate) {
        trackCustomEvent('navigation_duplicate_push_blocked', {
          reason: duplicate,
          source: options.source,
          destination,
        });
        options.onAlreadyOpen?.();
        return;
      }

      const method = chooseMethod(path, options);
      releaseNavigationIntentTransition();
      flight = { path, routeKey, timer: setTimeout(releaseNavigationIntentTransition, SINGLE_FLIGHT_MS) };
      detailChain = leaveForPage(detailChain, path, method);
      router[method](destination);
    },
    [router],
  );
}

/** The route's parameters without those that its path already holds. */
function* listQueryParams(path: string, params: Readonly<Record<string, unknown>>): Iterable<[string, string]> {
  const segments = new Set(path.split('/'));
  for (const [name, param] of Object.entries(params)) {
    const values: unknown[] = Array.isArray(param) ? param : [param];
    for (const value of values) {
      if (typeof value !== 'string' && typeof value !== 'number' && typeof value !== 'boolean') continue;
      if (!segments.has(String(value))) yield [name, String(value)];
    }
  }
}

/** Tells the guard which screen is showing. Called whenever the path or the route's parameters change. */
export function updateNavigationIntentLocation(path: string, params: Readonly<Record<string, unknown>>): void {
  currentPath = decode(normalizePathname(path));
  const query = encodeSortedParams(listQueryParams(currentPath, params));
  currentRouteKey = query ? `${currentPath}?${decode(query)}` : currentPath;
  if (flight?.path === currentPath || flight?.routeKey === currentRouteKey) releaseNavigationIntentTransition();
  detailChain = arriveOnPage(detailChain, currentPath);
}
