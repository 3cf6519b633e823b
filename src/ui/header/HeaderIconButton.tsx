import type { ReactElement } from 'react';
import { BaseHeaderButton } from './BaseHeaderButton';

interface HeaderIconButtonProps {
  icon: ReactElement;
  ariaLabel: string;
  hint?: string;
  onPress: () => void;
  disabled?: boolean;
  isLoading?: boolean;
}

/** A round button with an icon for the navigation header. */
export function HeaderIconButton({ icon, ...button }: HeaderIconButtonProps) {
  return <BaseHeaderButton {...button}>{icon}</BaseHeaderButton>;
}
