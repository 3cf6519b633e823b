import { Pressable, StyleSheet } from 'react-native';
import { XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';

/** A finger that rests longer holds the scene, and moves nothing. */
const TAP_MS = 300;
const doNothing = () => {};

interface TouchZonesProps {
  onMove: (step: 1 | -1) => void;
  onHold: (isHeld: boolean) => void;
}

/** Lies over the picture: a tap on its left third goes back, on the rest forward. */
export function TouchZones({ onMove, onHold }: TouchZonesProps) {
  const { t } = useAppTranslation();
  const holding = {
    role: 'button',
    delayLongPress: TAP_MS,
    onPressIn: () => onHold(true),
    onPressOut: () => onHold(false),
    onLongPress: doNothing,
  } as const;
  return (
    <XStack position="absolute" inset={0}>
      <Pressable {...holding} aria-label={t('discovery.previous')} style={styles.back} onPress={() => onMove(-1)} />
      <Pressable {...holding} aria-label={t('discovery.next')} style={styles.forward} onPress={() => onMove(1)} />
    </XStack>
  );
}

const styles = StyleSheet.create({ back: { flex: 1 }, forward: { flex: 2 } });
