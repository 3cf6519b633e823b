import { useEffect, useEffectEvent, useRef } from 'react';
import { captureStartupException } from '@/core/errors/startup';
import { getDeviceLanguage, setAppLanguage } from '@/core/i18n/i18n';
import { bootstrapAppLanguage } from '@/core/i18n/languageChoice';
import { useLanguageStore } from '@/core/i18n/languageStore';

/**
 * Puts the app into its language, and again whenever the signed-in user brings another one. Calls `onSynced` after each
 * run, well or badly: texts in the wrong language must not hold a start. The returned ref holds the latest run, which never
 * fails.
 */
export function useLanguageBootstrap(sessionLanguage: string | null | undefined, onSynced: () => void) {
  const handleSynced = useEffectEvent(onSynced);
  const latestRun = useRef<Promise<unknown>>(Promise.resolve());

  useEffect(() => {
    let isCurrent = true;
    const { language: persistedLanguage, setLanguage } = useLanguageStore.getState();
    const deviceLanguage = getDeviceLanguage();

    latestRun.current = bootstrapAppLanguage({
      persistedLanguage,
      sessionLanguage,
      deviceLanguage,
      applyLanguage: setAppLanguage,
      persistLanguage: (language) => {
        if (isCurrent) setLanguage(language);
      },
    })
      .catch((error: unknown) => {
        captureStartupException(error, 'language.bootstrap', { deviceLanguage, persistedLanguage, sessionLanguage });
      })
      .finally(() => {
        if (isCurrent) handleSynced();
      });
    return () => {
      isCurrent = false;
    };
  }, [sessionLanguage]);

  return latestRun;
}
