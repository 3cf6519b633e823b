import type { BuildConfig } from './types';

const ADDRESS_KEYS = [
  'apiUrl',
  'flagBaseUrl',
  'analyticsHost',
  'marketingSiteUrl',
  'statusPageUrl',
  'followXUrl',
  'followInstagramUrl',
  'followTikTokUrl',
  'followDiscordUrl',
];

/**
 * A build may name its own service by path alone ("/api"). Such addresses lie on the given origin; without one they lead
 * nowhere and count as missing.
 */
export function resolveAddresses(config: BuildConfig, origin: string | undefined): BuildConfig {
  const resolved: Record<string, unknown> = { ...config };
  for (const key of ADDRESS_KEYS) {
    const value = config[key];
    if (typeof value === 'string' && value.startsWith('/')) resolved[key] = origin && origin + value;
  }
  return resolved;
}
