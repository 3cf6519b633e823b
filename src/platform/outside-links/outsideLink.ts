const SCHEMES = ['https:', 'http:', 'mailto:', 'market:'];

/**
 * Gives the link in its normal form. Fails for anything that doesn't lead to a page, a mail or the app store:
 * some links come from the service's data, and a "javascript:" link would run inside the app.
 */
export function checkOutsideLink(url: string): string {
  const link = new URL(url);
  if (!SCHEMES.includes(link.protocol)) throw new Error(`Links of the kind "${link.protocol}" are not opened`);
  return link.href;
}
