import { View } from 'tamagui';

/** The small bar on top of a sheet that says: this can be moved. */
export function GrabBar() {
  return (
    <View paddingTop="2" paddingBottom="2" alignItems="center">
      <View width={40} height={4} borderRadius={2} backgroundColor="surfaceStrong" />
    </View>
  );
}
