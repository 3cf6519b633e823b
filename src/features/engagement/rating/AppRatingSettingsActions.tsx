/*
 * Draws the settings row that opens the store's reviews, and tracks whether that worked. A
 * successful visit is recorded as a rating attempt, which starts the same cooldown that the
 * automatic prompt obeys.
 */
import Star from 'lucide-react-native/icons/star';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { isSignedInAs } from '@/core/session/authStore';
import { SettingsListItem } from '@/ui/settings/SettingsListItem';
import { useToast } from '@/ui/toast/useToast';
import { openMobileStoreReview } from '../storeLinks';
import { useAppRatingStore } from './appRatingStore';
import { trackManualAppRating } from './trackAppRatingEvent';

/** The row that leads to the store's reviews. Whoever has been there is spared the prompt for a while. */
export function AppRatingSettingsActions({ userId }: { userId: string }) {
  const { t } = useAppTranslation();
  const { alert } = useToast();

  const openRatingStore = async () => {
    const isOpened = await openMobileStoreReview();
    trackManualAppRating(isOpened);
    if (!isOpened) return alert({ title: t('errors.title'), message: t('errors.default'), preset: 'error' });
    // The account may have changed while the store was opening, and the cooldown must not land on
    // somebody else's record.
    if (!isSignedInAs(userId)) return;
    // This has to come first: run after recordAttempt, it would wipe the new cooldown whenever the
    // record still belonged to another user.
    useAppRatingStore.getState().ensureUser(userId);
    useAppRatingStore.getState().recordAttempt();
  };

  return (
    <SettingsListItem
      icon={Star}
      title={t('settings.rateApp')}
      onPress={handleAsyncAction(openRatingStore, 'AppRatingSettingsActions.openRatingStore')}
    />
  );
}
