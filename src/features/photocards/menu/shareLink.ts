/*
 * Joins a site origin and a card id into a page address, less one trailing slash, and puts it into
 * both the message and `url`.
 */
import type { SharePayload } from '@/platform/share/types';

const buildPhotocardShareUrl = (photocardId: string, siteOrigin: string): string =>
  `${siteOrigin.replace(/\/$/, '')}/photocards/${photocardId}`;

export function buildPhotocardSharePayload(photocardId: string, text: string, siteOrigin: string): SharePayload {
  const url = buildPhotocardShareUrl(photocardId, siteOrigin);
  return { message: `${text} ${url}`, url };
}
