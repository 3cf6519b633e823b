/*
 * Shows one status with its quantity between a minus and a plus button. It keeps no count of its
 * own: presses go to `onTake` and `onAdd`, and the number changes when a new `quantity` comes in.
 */
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { SizableText, useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { CardStatus } from '@/domain/enums/photocards';
import { statusLooks } from '@/ui/entity/statusLooks';
import { StepButton } from '@/ui/forms/StepButton';

interface QuantityRowProps {
  status: CardStatus;
  /** Absent while it has not been read. */
  quantity: number | undefined;
  /**
   * When false, the plus button is disabled, while the minus button still works as long as there
   * are copies.
   */
  isAssignable: boolean;
  onAdd: () => void;
  onTake: () => void;
}

export function QuantityRow({ status, quantity, isAssignable, onAdd, onTake }: QuantityRowProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const { icon: Icon, iconColor, textColor } = statusLooks[status];
  const label = t(`photocard.status.${status}`);
  // Stands in for the quantity in the colours and the minus button only. The number itself reads
  // `quantity`, so `undefined` shows a dash and 0 shows "0"; the plus button too is disabled for
  // `undefined` but not for 0.
  const count = quantity ?? 0;

  return (
    <XStack role="group" aria-label={label} items="center" gap="2">
      <Icon size={20} color={theme[count > 0 ? iconColor : 'gray10'].val} />
      <SizableText flex={1} ml="1" size="4" fontWeight="600">
        {label}
      </SizableText>
      <StepButton icon={Minus} label={t('trading.composer.decrease')} disabled={count === 0} onPress={onTake} />
      <SizableText minW={36} size="5" fontWeight="700" textAlign="center" color={count > 0 ? textColor : 'textMuted'}>
        {quantity ?? '–'}
      </SizableText>
      <StepButton
        icon={Plus}
        label={t('trading.composer.increase')}
        disabled={quantity === undefined || !isAssignable}
        onPress={onAdd}
      />
    </XStack>
  );
}
