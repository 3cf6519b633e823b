/** Pages of the public web site, not screens of the app. */
export const LEGAL_PATHS = {
  terms: '/terms/',
  privacy: '/privacy/',
  childSafety: '/child-safety',
} as const;

/** The trading terms in force. Whoever activates trading accepts exactly this version. */
export const TRADING_TERMS_VERSION = '1.0';

/** The full address of a legal page; `baseUrl` may end in one "/". */
export function buildLegalUrl(baseUrl: string, path: string): string {
  return baseUrl.replace(/\/$/, '') + path;
}
