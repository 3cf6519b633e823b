import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Button, Theme, useTheme } from 'tamagui';
import { AppSpinner } from '@/ui/states/AppSpinner';

interface SubmitButtonProps {
  children: string;
  onPress: () => void;
  /** The form is on its way: the button shows it and takes no presses. */
  isBusy?: boolean;
  disabled?: boolean;
}

function Sign({ isBusy }: { isBusy: boolean }) {
  const color = useTheme().color.val;
  return isBusy ? (
    <AppSpinner color={color} aria-hidden />
  ) : (
    <ChevronRight size={20} color={color} style={{ flexShrink: 0 }} />
  );
}

/** The one button that sends a form. */
export function SubmitButton({ children, onPress, isBusy = false, disabled = false }: SubmitButtonProps) {
  return (
    <Theme name="active">
      <Button
        size="lg"
        px="3"
        iconAfter={<Sign isBusy={isBusy} />}
        disabled={disabled || isBusy}
        aria-busy={isBusy}
        opacity={disabled ? 0.5 : 1}
        onPress={onPress}
      >
        {children}
      </Button>
    </Theme>
  );
}
