import { openOutsideLink } from '@/platform/outside-links';

/** Opens a link outside the app, and tells whether the device took it. Never fails. */
export async function openExternalUrl(url: string): Promise<boolean> {
  try {
    await openOutsideLink(url);
    return true;
  } catch {
    return false;
  }
}
