/*
 * Draws an icon in a circle of 44 by 44 that calls back when pressed.
 */
import type { LucideIcon } from 'lucide-react-native';
import { useTheme } from 'tamagui';
import { BareButton } from './BareButton';

interface StepButtonProps {
  icon: LucideIcon;
  /**
   * Spoken by screen readers, as the icon alone has no text.
   */
  label: string;
  /**
   * Set by the caller, since the button knows neither the quantity nor its limits.
   */
  disabled: boolean;
  onPress: () => void;
}

/** The round minus or plus beside a quantity. */
export function StepButton({ icon: Icon, label, disabled, onPress }: StepButtonProps) {
  const color = useTheme().color.val;
  return (
    <BareButton
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      width={44}
      height={44}
      rounded={22}
      bg="surfaceMuted"
      onPress={onPress}
    >
      <Icon size={18} color={color} />
    </BareButton>
  );
}
