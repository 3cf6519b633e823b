import { createCrashReporter } from './createCrashReporter';
import type { CrashReporter, Sentry } from './types';

export type * from './types';

/** Loaded at once when switched on, so that it sees the crashes of the very start. */
export const crashReporter: CrashReporter = createCrashReporter(() => {
  const sentry: Sentry = require('@sentry/react-native');
  return (action) => {
    try {
      action(sentry);
    } catch {
      // A failing reporter must not become the app's failure.
    }
  };
});
