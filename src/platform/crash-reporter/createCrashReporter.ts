import type { CrashReporter, CrashReporterOptions, Sentry } from './types';

type UseSentry = (action: (sentry: Sentry) => void) => void;

const doNothing: UseSentry = () => {};

/** `load` gives the way to the service's library; it is called once, and only when reporting is switched on. */
export function createCrashReporter(load: () => UseSentry): CrashReporter {
  let withSentry = doNothing;

  return {
    init(options) {
      if (!options.enabled || !options.dsn) return;
      withSentry = load();
      withSentry((sentry) => sentry.init(toSentryOptions(sentry, options)));
    },
    captureException: (error, context) => withSentry((sentry) => sentry.captureException(error, context)),
    captureMessage: (message, context) => withSentry((sentry) => sentry.captureMessage(message, context)),
    addBreadcrumb: (breadcrumb) => withSentry((sentry) => sentry.addBreadcrumb(breadcrumb)),
    setTag: (key, value) => withSentry((sentry) => sentry.setTag(key, value)),
    setTags: (tags) => withSentry((sentry) => sentry.setTags(tags)),
    setContext: (name, context) => withSentry((sentry) => sentry.setContext(name, context)),
    logInfo: (message, attributes) => withSentry((sentry) => sentry.logger.info(message, attributes)),
    wrapRoot(root) {
      // While the library is still loading the root stays as it is: to wrap it later would mount the app anew.
      let wrapped = root;
      withSentry((sentry) => {
        wrapped = sentry.wrap(root);
      });
      return wrapped;
    },
  };
}

function toSentryOptions(sentry: Sentry, { isScreenReplayInstalled, ...options }: CrashReporterOptions) {
  return {
    ...options,
    // What the app writes to the console is written for developers, and may name people.
    enableAutoConsoleLogs: false,
    integrations: isScreenReplayInstalled
      ? [sentry.mobileReplayIntegration({ maskAllText: true, maskAllImages: true, maskAllVectors: true })]
      : [],
  };
}
