import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { MainButton } from '@/ui/forms/MainButton';
import { BusyIcon } from '@/ui/refresh/BusyIcon';

interface SubmitButtonProps {
  children: string;
  onPress: () => void;
  /** The form is on its way: the button shows it and takes no presses. */
  isBusy?: boolean;
  disabled?: boolean;
}

/** The one button that sends a form. */
export function SubmitButton({ children, onPress, isBusy = false, disabled = false }: SubmitButtonProps) {
  return (
    <MainButton
      iconAfter={isBusy ? BusyIcon : ChevronRight}
      disabled={disabled || isBusy}
      aria-busy={isBusy}
      onPress={onPress}
    >
      {children}
    </MainButton>
  );
}
