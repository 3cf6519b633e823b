import { createCrashReporter } from './createCrashReporter';
import type { CrashReporter } from './types';

export type * from './types';

/** Loaded beside the app, which doesn't wait for it; what happens meanwhile is reported in order afterwards. */
export const crashReporter: CrashReporter = createCrashReporter(() => {
  const loading = import('@sentry/react-native');
  return (action) => {
    // A failing reporter must not become the app's failure.
    loading.then(action).catch(() => {});
  };
});
