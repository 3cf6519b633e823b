/*
 * Draws cancel and submit side by side, wrapping onto two lines when they don't fit. While
 * `isPending` holds, both are marked busy, cancel is disabled and submit shows `BusyIcon`.
 */
import Send from 'lucide-react-native/icons/send';
import { XStack } from 'tamagui';
import { Button } from '@/ui/forms/Button';
import { MainButton } from '@/ui/forms/MainButton';
import { BusyIcon } from '@/ui/refresh/BusyIcon';

interface ReportSheetActionsProps {
  cancelLabel: string;
  submitLabel: string;
  isPending: boolean;
  /**
   * Submit follows this flag alone, so the owner has to count a pending send in, as `ReportSheet`
   * does with `isPending || !reason`.
   */
  submitDisabled: boolean;
  onCancel: () => void;
  onSubmit: () => void;
}

/** The two buttons below a report. They share the width by need, so that no language's label is cut. */
export function ReportSheetActions({
  cancelLabel,
  submitLabel,
  isPending,
  submitDisabled,
  onCancel,
  onSubmit,
}: ReportSheetActionsProps) {
  return (
    <XStack gap="2" flexWrap="wrap">
      <Button
        variant="outlined"
        size="lg"
        px="3"
        grow={1}
        disabled={isPending}
        aria-busy={isPending}
        onPress={onCancel}
      >
        {cancelLabel}
      </Button>
      <MainButton
        grow={1}
        icon={isPending ? BusyIcon : Send}
        disabled={submitDisabled}
        aria-busy={isPending}
        onPress={onSubmit}
      >
        {submitLabel}
      </MainButton>
    </XStack>
  );
}
