import { checkOutsideLink } from './outsideLink';

/** Opens a page, a mail or the app store in a tab of its own. Fails when the link is none of these. */
export async function openOutsideLink(url: string): Promise<void> {
  window.open(checkOutsideLink(url), '_blank', 'noopener,noreferrer');
}

/** The browser has no sheets: a tab of its own serves as well. */
export const openPageOverApp = openOutsideLink;
