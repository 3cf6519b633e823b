/*
 * Draws the bar at the foot of a form: an error note, if there is one, above a cancel and a
 * confirm button. It keeps no form state of its own; the parent passes in what is allowed and
 * under way, and hears of presses through the two callbacks.
 */
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Button } from '@/ui/forms/Button';
import { MainButton } from '@/ui/forms/MainButton';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { useFooterInset } from '@/ui/layout/useFooterInset';
import { GoalNote } from './GoalNote';

/** Two equal buttons; a label that is too long for its half sends them one below the other. */
const half = { grow: 1, minW: '48.5%', px: '2' } as const;

interface GoalFormActionsProps {
  confirmText: string;
  /**
   * False blocks the confirm button alone; cancelling stays possible.
   */
  canConfirm: boolean;
  /**
   * Blocks both buttons, so what is under way can be neither confirmed twice nor cancelled from
   * here.
   */
  isBusy: boolean;
  /**
   * An empty text shows no note, just like a missing one.
   */
  errorText?: string;
  onConfirm: () => void;
  onCancel: () => void;
}

/** The foot of a page that is confirmed or cancelled. */
export function GoalFormActions({
  confirmText,
  canConfirm,
  isBusy,
  errorText,
  onConfirm,
  onCancel,
}: GoalFormActionsProps) {
  const { t } = useAppTranslation();
  const bottomInset = useFooterInset();
  const isEnabled = canConfirm && !isBusy;
  return (
    <YStack
      gap="2"
      px={16}
      pt="3"
      pb={getBottomSafeAreaPadding({ bottomInset })}
      borderTopWidth={1}
      borderColor="borderMuted"
    >
      {errorText ? <GoalNote isError>{errorText}</GoalNote> : null}
      <XStack gap="2" flexWrap="wrap">
        <Button size="lg" {...half} variant="outlined" disabled={isBusy} onPress={onCancel}>
          {t('cancel')}
        </Button>
        <MainButton {...half} disabled={!isEnabled} aria-busy={isBusy} onPress={onConfirm}>
          {confirmText}
        </MainButton>
      </XStack>
    </YStack>
  );
}
