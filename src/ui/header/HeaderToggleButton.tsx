import type { ReactElement } from 'react';
import { BaseHeaderButton } from './BaseHeaderButton';

interface HeaderToggleButtonProps {
  checked: boolean;
  /** Draws the icon of each state, for example a filled and an outlined heart. */
  icon: (checked: boolean) => ReactElement;
  ariaLabel: string;
  onPress: () => void;
  disabled?: boolean;
  isLoading?: boolean;
}

/** A round on-off button for the navigation header; screen readers hear a checkbox. */
export function HeaderToggleButton({ icon, checked, ...button }: HeaderToggleButtonProps) {
  return (
    <BaseHeaderButton {...button} role="checkbox" checked={checked}>
      {icon(checked)}
    </BaseHeaderButton>
  );
}
