import type { LucideIcon } from 'lucide-react-native';
import { View } from 'tamagui';

/** A white icon in a translucent circle, for a `GradientPanel`. */
export function Emblem({ icon: Icon, size = 48 }: { icon: LucideIcon; size?: number }) {
  return (
    <View width={size} height={size} rounded={size / 2} items="center" justify="center" bg="rgba(20,10,40,0.38)">
      <Icon size={size / 2} color="white" />
    </View>
  );
}
