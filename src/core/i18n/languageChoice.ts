import { type AppLanguage, normalizeAppLanguage, resolveAppLanguage, shouldSyncRemoteLanguage } from './languages';

type LanguageStep = (language: AppLanguage) => Promise<unknown> | void;

type LocalSteps = {
  /** Switches the screens. */
  applyLanguage: LanguageStep;
  /** Remembers the language on this device. */
  persistLanguage: LanguageStep;
};

/**
 * Brings the app into the user's language, else the one stored on the device, else the device's own.
 * Returns it. A step that fails stops the run.
 */
export async function bootstrapAppLanguage({
  applyLanguage,
  persistLanguage,
  ...candidates
}: LocalSteps & {
  persistedLanguage: string | null | undefined;
  sessionLanguage: string | null | undefined;
  deviceLanguage: string | null | undefined;
}): Promise<AppLanguage> {
  const language = resolveAppLanguage(candidates);
  await applyLanguage(language);
  await persistLanguage(language);
  return language;
}

/**
 * Changes to the language that the user picked. The service is told first:
 * when it refuses, the failure reaches the caller and the language stays everywhere as it was.
 */
export async function updatePreferredLanguage(
  change: LocalSteps & {
    nextLanguage: string;
    isAuthenticated: boolean;
    currentUserLanguage: string | null | undefined;
    /** Writes the language into the service's record of the user. */
    syncRemoteLanguage: LanguageStep;
    /** Writes the language into the user of the session store. */
    updateCurrentUserLanguage: LanguageStep;
  },
): Promise<{ didSyncRemote: boolean; language: AppLanguage }> {
  const language = normalizeAppLanguage(change.nextLanguage);
  const didSyncRemote = shouldSyncRemoteLanguage(change);
  if (didSyncRemote) await change.syncRemoteLanguage(language);
  await change.applyLanguage(language);
  await change.persistLanguage(language);
  await change.updateCurrentUserLanguage(language);
  return { didSyncRemote, language };
}
