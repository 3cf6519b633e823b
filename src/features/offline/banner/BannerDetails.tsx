/*
 * Shows the detail text of a banner model and, where the model names an action, a button that
 * starts a manual preparation run. While the model's retry time lies ahead, a waiting message with
 * that time replaces the text and the button is disabled. Both change back without a new model,
 * because the hook that compares the time with the clock renders again when it has passed.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { useState } from 'react';
import { type ColorTokens, SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { formatDate } from '@/ui/dates/formatDate';
import { Button } from '@/ui/forms/Button';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { useIsAhead } from '@/ui/timing/useIsAhead';
import { prepareOfflineLibraryFromPage } from '../preparation/runtime';
import type { BannerModel } from './bannerModel';

/** The expanded part of the banner: what is going on, and the way to go on. */
export function BannerDetails({ model, ink }: { model: BannerModel; ink: ColorTokens }) {
  const { t } = useAppTranslation();
  const { detailKey, actionKey, retryAt } = model;
  const isWaiting = useIsAhead(retryAt);
  const [isPending, setIsPending] = useState(false);

  const prepare = async () => {
    setIsPending(true);
    // The banner itself tells how it ended.
    await prepareOfflineLibraryFromPage('manual').catch(() => {});
    // Reached after a failed run too, since the rejection is swallowed above; otherwise the button
    // would stay busy and disabled.
    setIsPending(false);
  };

  return (
    <YStack items="flex-start" gap="2">
      <SizableText size="3" lineHeight="19px" color={ink}>
        {isWaiting ? t('offline.waitingUntil', { time: formatDate(retryAt, 'PPp') }) : t(detailKey)}
      </SizableText>
      {actionKey ? (
        <Button
          variant="outlined"
          borderColor={ink}
          color={ink}
          icon={isPending ? BusyIcon : RefreshCw}
          disabled={isPending || isWaiting}
          aria-busy={isPending}
          onPress={prepare}
        >
          {t(actionKey)}
        </Button>
      ) : null}
    </YStack>
  );
}
