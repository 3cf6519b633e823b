/*
 * Draws a single main button above the bottom safe area and leaves the state of the submission to
 * its parent.
 */
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { MainButton } from '@/ui/forms/MainButton';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';

interface SubmitFooterProps {
  /**
   * Disables the button when false. `isSubmitting` is handed on separately as `isBusy`, so a form
   * needn't turn invalid while it is sent.
   */
  isValid: boolean;
  isSubmitting: boolean;
  onSubmit: () => void;
  bottomInset: number;
  /** "Submit Proposal" when absent. */
  label?: string;
}

/** The bar at the foot of a proposal's form. */
export function SubmitFooter({ isValid, isSubmitting, onSubmit, bottomInset, label }: SubmitFooterProps) {
  const { t } = useAppTranslation();

  return (
    <YStack
      px={16}
      pt="3"
      pb={getBottomSafeAreaPadding({ bottomInset })}
      borderTopWidth={1}
      borderColor="borderMuted"
      bg="background"
    >
      <MainButton disabled={!isValid} isBusy={isSubmitting} onPress={onSubmit}>
        {label ?? t('scan.submitProposal')}
      </MainButton>
    </YStack>
  );
}
