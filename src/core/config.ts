import { buildConfig } from '@/platform/build-config';

const getText = (key: string) => buildConfig[key] as string | undefined;

/** "production" marks the store build. */
export const APP_ENV = getText('appEnv');
/** The REST service's address with its path, such as "https://example.com/api". */
export const API_URL = getText('apiUrl');
/** Where the session service answers on the origin of `API_URL`. */
export const BASE_PATH = getText('basePath');
export const APP_VERSION = getText('version');
export const IS_LOCAL = buildConfig.localDevelopment === true;
export const CRASH_REPORTER_ADDRESS = getText('crashReporterAddress');
export const ANALYTICS_KEY = getText('analyticsKey');
export const ANALYTICS_HOST = getText('analyticsHost');
export const SERVICE_STATUS_PAGE_URL = getText('statusPageUrl');
/** Where the flag pictures are served; "/w40/de.png" and the like follow it. */
export const FLAG_BASE_URL = getText('flagBaseUrl');
/** The public web site: an origin without a path. */
export const MARKETING_SITE_URL = getText('marketingSiteUrl') ?? 'https://vellumtrove.test';
/** The service's accounts on other networks; unless the build names them, the pages of the site that lead there. */
export const FOLLOW_X_URL = getText('followXUrl') ?? `${MARKETING_SITE_URL}/follow/x`;
export const FOLLOW_INSTAGRAM_URL = getText('followInstagramUrl') ?? `${MARKETING_SITE_URL}/follow/instagram`;
export const FOLLOW_TIKTOK_URL = getText('followTikTokUrl') ?? `${MARKETING_SITE_URL}/follow/tiktok`;
export const FOLLOW_DISCORD_URL = getText('followDiscordUrl') ?? `${MARKETING_SITE_URL}/follow/discord`;
