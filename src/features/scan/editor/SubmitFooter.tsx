import { Button, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { AppSpinner } from '@/ui/states/AppSpinner';

interface SubmitFooterProps {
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
  const text = label ?? t('scan.submitProposal');
  const isDisabled = !isValid || isSubmitting;
  return (
    <YStack
      px={16}
      pt="3"
      pb={getBottomSafeAreaPadding({ bottomInset })}
      borderTopWidth={1}
      borderColor="borderMuted"
      bg="background"
    >
      <Button
        theme={isValid ? 'active' : undefined}
        aria-label={text}
        aria-busy={isSubmitting}
        aria-disabled={isDisabled}
        disabled={isDisabled}
        onPress={onSubmit}
      >
        {isSubmitting ? <AppSpinner color={isValid ? 'primaryText' : 'textMuted'} aria-hidden /> : text}
      </Button>
    </YStack>
  );
}
