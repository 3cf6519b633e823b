/*
 * Draws the placeholder of a row while the feed loads; its circle of 44 and padding of 12 match
 * the avatar and spacing in `ActivityRow`.
 */
import { View, XStack, YStack } from 'tamagui';

/** The shape of an entry without cards. */
export function ActivityRowSkeleton() {
  return (
    <XStack items="center" gap={12} p={12}>
      <View width={44} height={44} rounded={22} bg="surfaceMuted" />
      <YStack flex={1} gap="2">
        <View width="80%" height={12} rounded={6} bg="surfaceMuted" />
        <View width="35%" height={10} rounded={5} bg="surfaceMuted" />
      </YStack>
    </XStack>
  );
}
