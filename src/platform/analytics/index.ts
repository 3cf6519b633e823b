import type { PostHog } from 'posthog-react-native';
import { keyValueStore } from '@/platform/key-value-store';
import type { AnalyticsService } from './types';

export type * from './types';

type Settings = { key: string; host: string };

let settings: Settings | undefined;
let client: Promise<PostHog> | undefined;

async function createClient({ key, host }: Settings): Promise<PostHog> {
  const { PostHog } = await import('posthog-react-native');
  return new PostHog(key, {
    host,
    customStorage: keyValueStore,
    captureAppLifecycleEvents: false,
    disableRemoteFeatureFlags: true,
    disableSurveys: true,
  });
}

async function getClient(): Promise<PostHog | undefined> {
  if (!settings) return undefined;
  client ??= createClient(settings);
  try {
    return await client;
  } catch (error) {
    // Without a connection the browser can't load the library; the next event tries again.
    client = undefined;
    throw error;
  }
}

export const analyticsService: AnalyticsService = {
  init({ key, host }) {
    settings = key && host ? { key, host } : undefined;
  },
  async capture(name, params) {
    (await getClient())?.capture(name, params);
  },
  async identify(userId) {
    (await getClient())?.identify(userId);
  },
  async reset() {
    (await getClient())?.reset();
  },
};
