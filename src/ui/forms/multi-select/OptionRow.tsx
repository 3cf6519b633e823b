/*
 * Draws one option as a pressable row that looks and reads like a checkbox, with box, picture,
 * name and optional subtitle. The row holds no state: the caller decides whether it is chosen or
 * disabled, and a press hands the whole option back through `onToggle`. The spoken label is built
 * apart from the visible text, since it alone carries the reason for a refusal.
 */
import { SizableText, styled, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BareButton } from '@/ui/forms/BareButton';
import { CheckBox } from '@/ui/forms/CheckBox';
import { OptionPicture } from './OptionPicture';
import type { SelectOption } from './selectOption';

const RowFrame = styled(BareButton, {
  width: '100%',
  minHeight: 48,
  justifyContent: 'flex-start',
  gap: '3',
  paddingHorizontal: '3',
  paddingVertical: '1.5',
});

interface OptionRowProps {
  option: SelectOption;
  isChosen: boolean;
  isDisabled: boolean;
  /** Why the row takes no presses, for screen readers. */
  disabledReason?: string;
  onToggle: (option: SelectOption) => void;
}

/** One option of the dropdown, as a checkbox. */
export function OptionRow({ option, isChosen, isDisabled, disabledReason, onToggle }: OptionRowProps) {
  const { t } = useAppTranslation();
  // The list gives the same reason to each row once the limit is reached, so it is spoken only
  // where the row is disabled.
  const refusal = isDisabled && disabledReason ? [t('multiSelect.disabled'), disabledReason] : [];
  // A missing subtitle is dropped before joining, so an option with just the name Yuna reads
  // "Yuna", with no stray comma.
  const label = [option.name, option.subtitle, ...refusal].filter(Boolean).join(', ');
  return (
    <RowFrame
      role="checkbox"
      aria-label={label}
      aria-checked={isChosen}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      backgroundColor={isChosen ? 'color3' : 'transparent'}
      onPress={() => onToggle(option)}
    >
      <CheckBox isChecked={isChosen} />
      <OptionPicture uri={option.image} size={32} />
      <YStack flex={1} minWidth={0}>
        <SizableText size="4" lineHeight="20px" textAlign="left">
          {option.name}
        </SizableText>
        {option.subtitle ? (
          <SizableText size="2" lineHeight="16px" color="textMuted" textAlign="left">
            {option.subtitle}
          </SizableText>
        ) : null}
      </YStack>
    </RowFrame>
  );
}
