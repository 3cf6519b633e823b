/** What the build wrote into the app manifest's "extra" record, unchecked. */
export type BuildConfig = Readonly<Record<string, unknown>>;
