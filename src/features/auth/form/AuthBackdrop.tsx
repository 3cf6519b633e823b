import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { YStack } from 'tamagui';
import { fullWindowStyle } from '@/platform/column';

/** The colours behind everything that a collector sees before the first tab. */
export const AuthBackdrop = (props: ComponentProps<typeof YStack>) => (
  <YStack {...props} style={[styles.colours, fullWindowStyle]} />
);

const styles = StyleSheet.create({
  // Along the diagonal of a phone: "to bottom right" would turn the bands upright.
  colours: { backgroundImage: 'linear-gradient(155deg, #312e81, #6d28d9, #be185d)' },
});
