/*
 * Maps a request's URL to one of a limited set of names for reports. The API's own path is cut off
 * first; the rest is looked up among the fixed paths and then matched against two patterns. What
 * fits none of them becomes "/:unknown", so an unlisted path can't carry an id into a report.
 */
import { API_URL } from '@/core/config';

const FIXED_PATHS = new Set([
  '/binders',
  '/collection-sync',
  '/gamification/games/attempts/active',
  '/artists',
  '/albums',
  '/members',
  '/collection-goals',
  '/promotions/active',
  '/activities/feed',
  '/photocards/batch',
  '/photocards/reduced/batch',
  '/photocards/by-context/v3',
  '/user-photocards/statuses/batch',
]);

const ENTITY_PATH = /^\/(artists|albums|members)\/[^/]+$/;
const COLLECTOR_PATH = /^\/user-photocards\/users\/[^/]+(\/(?:artists|albums|members))?$/;

/**
 * "/api/" and "/api" both give "/api"; an address without a path gives "".
 */
const getApiPrefix = () => (API_URL ? new URL(API_URL).pathname.replace(/\/+$/, '') : '');

function getApiPath({ pathname }: URL): string {
  const prefix = getApiPrefix();
  if (pathname === prefix) return '/';
  return pathname.startsWith(`${prefix}/`) ? pathname.slice(prefix.length) : pathname;
}

/** A short name of a request's address that carries no identifiers. */
export function buildRouteTemplate(url: URL): string {
  const path = getApiPath(url);
  if (FIXED_PATHS.has(path)) return path;
  const entity = ENTITY_PATH.exec(path);
  if (entity) return `/${entity[1]}/:id`;
  const collector = COLLECTOR_PATH.exec(path);
  if (collector) return `/user-photocards/users/:id${collector[1] ?? ''}`;
  return '/:unknown';
}
