import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getQuantityBadgeLabel } from '@/features/collection/statuses/quantities';
import { statusLooks } from '@/ui/entity/statusLooks';
import { TILE_PADDING } from './layout';
import type { PhotocardGridStatusBadge } from './statusBadges';

// They lie on a picture, so their colours are the same in both themes.
const inks = { have: '#125c3b', want: '#a1145a', getting: '#0a4a9e', trading: '#6f4800' };

/** Takes plain values, so that a recycled tile keeps an equal badge, icon and all, without drawing it again. */
const StatusBadge = memo(function StatusBadge({ status, quantity }: PhotocardGridStatusBadge) {
  const Icon = statusLooks[status].icon;
  const label = getQuantityBadgeLabel(quantity);
  return (
    <View style={styles[status]}>
      <Icon size={14} strokeWidth={2.5} color={inks[status]} />
      {label ? (
        <Text allowFontScaling={false} style={[styles.number, { color: inks[status] }]}>
          {label}
        </Text>
      ) : null}
    </View>
  );
});

export function StatusBadges({ badges }: { badges: readonly PhotocardGridStatusBadge[] }) {
  return (
    <View aria-hidden style={styles.badges}>
      {badges.map(({ status, quantity }) => (
        <StatusBadge key={status} status={status} quantity={quantity} />
      ))}
    </View>
  );
}

/** `isBelowMark` leaves the corner to the mark of a selected tile. */
export function QuantityBubble({ label, isBelowMark }: { label: string; isBelowMark?: boolean }) {
  return (
    <View style={[styles.bubble, isBelowMark && styles.belowMark]}>
      <Text allowFontScaling={false} style={styles.number}>
        {label}
      </Text>
    </View>
  );
}

const INSET = TILE_PADDING + 5;
const HEIGHT = 24;
const pill = {
  height: HEIGHT,
  minWidth: HEIGHT,
  paddingHorizontal: 4,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: HEIGHT / 2,
  // Keeps a pale badge apart from a pale picture.
  borderWidth: 1,
  borderColor: '#00000026',
} as const;

const styles = StyleSheet.create({
  badges: {
    position: 'absolute',
    top: INSET,
    left: INSET,
    maxWidth: '78%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 3,
    pointerEvents: 'none',
  },
  have: { ...pill, backgroundColor: '#c9f3d6' },
  want: { ...pill, backgroundColor: '#ffd6e6' },
  getting: { ...pill, backgroundColor: '#d3e4ff' },
  trading: { ...pill, backgroundColor: '#fff0b8' },
  bubble: {
    ...pill,
    position: 'absolute',
    top: INSET,
    right: INSET,
    backgroundColor: '#1c1c1ee0',
    pointerEvents: 'none',
  },
  belowMark: { top: INSET + HEIGHT + 4 },
  number: { paddingHorizontal: 2, fontFamily: 'InterBold', fontSize: 12, lineHeight: 16, color: '#ffffff' },
});
