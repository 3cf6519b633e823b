/*
 * Draws the bar at the bottom of the batch screen for its two phases. While the batch is
 * described, it offers the next step and discarding; once a submission session exists, the
 * controller's state decides which buttons there are. Nothing is stored here: presses go straight
 * to the callbacks or to the controller.
 */
import { useIsFocused } from 'expo-router';
import { type ReactNode, useLayoutEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ignoreSecondTap } from '@/platform/second-tap';
import { useToastsAtTop } from '@/platform/toast';
import { Button } from '@/ui/forms/Button';
import { MainButton } from '@/ui/forms/MainButton';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import type { SubmissionController } from './submission/useContributionSubmissionController';

function FooterBar({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  const pb = getBottomSafeAreaPadding({ bottomInset: bottom });
  return (
    <YStack gap="2" px={16} pt="3" pb={pb} borderTopWidth={1} borderColor="borderMuted" bg="background">
      {children}
    </YStack>
  );
}

/**
 * Stands in the footer while the batch is described, but in the scrolling body once its submission
 * has begun, where `ContributeScreen` leaves it out during a run.
 */
export function BatchDiscardButton({ onPress, disabled }: { onPress: () => void; disabled?: boolean }) {
  const { t } = useAppTranslation();
  return (
    <Button variant="quiet" color="danger" disabled={disabled} onPress={onPress}>
      {t('scan.discardBatch')}
    </Button>
  );
}

interface BatchSubmitFooterProps {
  label: string;
  isSubmittable: boolean;
  /**
   * Also true while the crops are being checked, as `ContributeScreen` passes both states in one.
   */
  isSubmitting: boolean;
  isUploadingVerso: boolean;
  onPress: () => void;
  onDiscard: () => void;
}

/** Under a batch that is still being described. */
export function BatchSubmitFooter({
  label,
  isSubmittable,
  isSubmitting,
  isUploadingVerso,
  onPress,
  onDiscard,
}: BatchSubmitFooterProps) {
  // Both states block discarding. The main button shows itself busy for a submission only; during
  // a verso upload it is merely disabled.
  const isBusy = isSubmitting || isUploadingVerso;
  // The button that leads to the review then sends the batch.
  useLayoutEffect(ignoreSecondTap, [label]);
  return (
    <FooterBar>
      <MainButton disabled={!isSubmittable || isUploadingVerso} isBusy={isSubmitting} onPress={onPress}>
        {label}
      </MainButton>
      <BatchDiscardButton disabled={isBusy} onPress={onDiscard} />
    </FooterBar>
  );
}

/** Under a batch whose submission has begun; nothing when only discarding is left. */
export function SubmissionSessionFooter({ controller }: { controller: SubmissionController }) {
  const { t } = useAppTranslation();
  const { isSubmitting, hasResumableItems, retryableFailedIds, isComplete } = controller;
  // A boolean and not the length, because `0 && …` would give React the number 0 to render, and
  // React Native allows text only inside a text element.
  const canRetry = retryableFailedIds.length > 0;
  // The toast of a failed run would cover the buttons that take it up again.
  useToastsAtTop(useIsFocused());

  // Comes before the other cases, so that neither resuming nor retrying can be pressed during a
  // run.
  if (isSubmitting) {
    return (
      <FooterBar>
        <MainButton icon={BusyIcon} disabled aria-busy>
          {t('scan.submissionInProgress')}
        </MainButton>
      </FooterBar>
    );
  }
  if (!hasResumableItems && !canRetry && !isComplete) return null;
  // Resuming and retrying may be offered side by side. Retrying takes exactly the ids that the
  // controller calls retryable, so other failed items are left as they are.
  return (
    <FooterBar>
      {hasResumableItems && <MainButton onPress={controller.resume}>{t('scan.resumeBatch')}</MainButton>}
      {canRetry && (
        <Button variant="outlined" onPress={() => controller.retry(retryableFailedIds)}>
          {t('scan.retryFailed')}
        </Button>
      )}
      {isComplete && <MainButton onPress={controller.complete}>{t('done')}</MainButton>}
    </FooterBar>
  );
}
