import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

/** A few tiles side by side, all drawn at once. They begin at the side margin and scroll to the very edge. */
export function Strip({ gap = 8, margin = 16, children }: { gap?: number; margin?: number; children: ReactNode }) {
  return (
    <ScrollView
      horizontal
      directionalLockEnabled
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={{ gap, paddingHorizontal: margin }}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ strip: { flexGrow: 0 } });
