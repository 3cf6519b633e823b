import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { GoalNote } from './GoalNote';

interface GoalFormActionsProps {
  confirmText: string;
  canConfirm: boolean;
  isBusy: boolean;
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
  const { bottom } = useSafeAreaInsets();
  const isEnabled = canConfirm && !isBusy;
  return (
    <YStack
      gap="2"
      px={16}
      pt="3"
      pb={getBottomSafeAreaPadding({ bottomInset: bottom })}
      borderTopWidth={1}
      borderColor="borderMuted"
    >
      {errorText ? <GoalNote isError>{errorText}</GoalNote> : null}
      <XStack gap="2">
        <Button flex={1} flexBasis={0} px="2" variant="outlined" disabled={isBusy} onPress={onCancel}>
          {t('cancel')}
        </Button>
        <Button
          flex={1}
          flexBasis={0}
          px="2"
          theme="active"
          opacity={isEnabled ? 1 : 0.5}
          disabled={!isEnabled}
          aria-busy={isBusy}
          onPress={onConfirm}
        >
          {confirmText}
        </Button>
      </XStack>
    </YStack>
  );
}
