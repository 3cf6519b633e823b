import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Hides its content without unmounting it, so that the page that was asked for is still there afterwards. */
export function Concealed({ when, children }: { when: boolean; children: ReactNode }) {
  return <View style={[styles.fill, when && styles.hidden]}>{children}</View>;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { display: 'none' },
});
