import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

/** Bottom padding that keeps the end of a scrolling page clear of the system's bars. */
export function getBottomSafeAreaPadding({
  bottomInset,
  basePadding = 16,
}: {
  bottomInset: number;
  basePadding?: number;
}): number {
  return bottomInset + basePadding;
}

/** The body of a screen that ends above the system's bars, whatever bottom padding `style` asks for. */
export function AndroidBottomSafeAreaView({
  bottomInset,
  style,
  ...props
}: ComponentProps<typeof View> & { bottomInset: number }) {
  // Flattened, since a shorthand such as `padding` must not win over the longer name on the web.
  return <View {...props} style={[StyleSheet.flatten(style), { paddingBottom: bottomInset }]} />;
}
