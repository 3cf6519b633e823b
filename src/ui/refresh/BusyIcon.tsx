import { View } from 'tamagui';
import { AppSpinner } from '@/ui/states/AppSpinner';

interface BusyIconProps {
  size?: number;
  color?: string;
}

/** A spinner that takes a button's icon place without moving the label. The button hands in size and colour. */
export function BusyIcon({ size, color }: BusyIconProps) {
  return (
    <View width={size} height={size} items="center" justify="center">
      <AppSpinner color={color} aria-hidden />
    </View>
  );
}
