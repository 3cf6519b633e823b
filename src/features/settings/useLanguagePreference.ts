/*
 * Resolves the language in force from the session, the language store and the device, and runs a
 * change of it through `updatePreferredLanguage`, which gets its steps as callbacks. The steps
 * that apply the language and save it to the account are wrapped so that they reject once the
 * signed-in user is no longer the one who began. A rejection ends in the error alert, and the busy
 * flag is cleared either way.
 */
import { useState } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { getDeviceLanguage, setAppLanguage } from '@/core/i18n/i18n';
import { updatePreferredLanguage } from '@/core/i18n/languageChoice';
import { type AppLanguage, resolveAppLanguage } from '@/core/i18n/languages';
import { useLanguageStore } from '@/core/i18n/languageStore';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { authClient } from '@/core/session/authClient';
import { getSignedInUserId, useAuthStore } from '@/core/session/authStore';
import { useErrorAlert } from './useErrorAlert';

async function saveLanguageToAccount(language: AppLanguage) {
  const { error } = await authClient.updateUser({ language });
  // The client reports a refusal in its result, so it is thrown here to make the step reject like
  // any other failure.
  if (error) throw new Error(error.message);
}

/** The language in force, and how to change it here and in the user's account. One change at a time. */
export function useLanguagePreference() {
  const { t } = useAppTranslation();
  const showError = useErrorAlert();
  const [isUpdatingLanguage, setUpdatingLanguage] = useState(false);
  const sessionLanguage = useAuthStore((state) => state.user?.language);
  const persistedLanguage = useLanguageStore((state) => state.language);
  const language = resolveAppLanguage({ sessionLanguage, persistedLanguage, deviceLanguage: getDeviceLanguage() });

  const changeLanguage = async (nextLanguage: AppLanguage) => {
    // A choice equal to the resolved language does nothing, even where that language comes from
    // the device alone.
    if (isUpdatingLanguage || nextLanguage === language) return;
    setUpdatingLanguage(true);
    // Read once at the start: `user` is the one whom the check after each wrapped step compares
    // with.
    const { isAuthenticated, user, updateUser } = useAuthStore.getState();
    // The next collector keeps theirs: a step that fails ends the change.
    const forThisUser = (step: (language: AppLanguage) => Promise<void>) => async (chosen: AppLanguage) => {
      await step(chosen);
      // Checked after the wait, because the account can change while the step runs.
      if (getSignedInUserId() !== user?.id) throw new Error('The account has changed');
    };
    try {
      await updatePreferredLanguage({
        nextLanguage,
        isAuthenticated,
        currentUserLanguage: sessionLanguage,
        applyLanguage: forThisUser(setAppLanguage),
        persistLanguage: useLanguageStore.getState().setLanguage,
        syncRemoteLanguage: forThisUser(saveLanguageToAccount),
        updateCurrentUserLanguage: (saved) => updateUser({ language: saved }),
      });
    } catch (error) {
      showError(error, { title: t('settings.languageUpdateErrorTitle') });
    } finally {
      setUpdatingLanguage(false);
    }
  };

  return {
    language,
    isUpdatingLanguage,
    changeLanguage: handleAsyncAction(changeLanguage, 'index.handleLanguageChange'),
  };
}
