/*
 * Draws one card whose picture picks or clears it, with a stepper below for the exact number. The
 * tile holds no quantity itself: it shows the one it is given and reports each tap through
 * `onStep` as a difference, so the caller's selection stays the single source.
 */
import type { LucideIcon } from 'lucide-react-native';
import Check from 'lucide-react-native/icons/check';
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { TradingLot } from '@/domain/records/trading';
import { describeActive } from '@/ui/choices/describeActive';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';

/**
 * Also used by the grid to count its columns, so the tile's real width must not depart from it.
 */
export const TILE_WIDTH = 98;

export interface LotTileProps {
  /** Of the lot. */
  title: string;
  /**
   * Goes back through `onStep` with the card, since the same card may be in both lots.
   */
  ownerId: string;
  card: TradingLot;
  /** How many copies are picked. */
  quantity: number;
  /**
   * `step` is a difference and not the new quantity; it may be negative or larger than one. The
   * function should keep its identity between renders, or `memo` has no effect.
   */
  onStep: (ownerId: string, card: TradingLot, step: number) => void;
}

/** A card with its stepper. Of plain views: a lot may hold hundreds. */
export const LotTile = memo(function LotTile({ title, ownerId, card, quantity, onStep }: LotTileProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const isSelected = quantity > 0;
  // The picture picks one copy or clears them: with 3 picked a tap sends -3, with none it sends 1.
  const step = (by: number) => onStep(ownerId, card, by);
  // The frame lies over the picture in absolute position, so its growth from 1 to 3 doesn't move
  // anything.
  const frame = isSelected
    ? { borderWidth: 3, borderColor: theme.success.val }
    : { borderWidth: 1, borderColor: theme.borderMuted.val };

  return (
    <View style={styles.tile}>
      <Pressable
        role="button"
        aria-label={title}
        {...describeActive(isSelected)}
        accessibilityState={{ selected: isSelected }}
        onPress={() => step(isSelected ? -quantity : 1)}
      >
        <AppImage
          uri={resolveImageForSurface('grid', card.imageVariants, card.image)}
          backgroundColor={theme.surfaceMuted.val}
          containerStyle={styles.picture}
        />
        <View style={[styles.frame, frame]} />
        {isSelected ? (
          <View style={[styles.mark, { backgroundColor: theme.success.val }]}>
            <Check size={15} strokeWidth={3} color={theme.background.val} />
          </View>
        ) : null}
      </Pressable>
      <View style={styles.stepper}>
        <Step icon={Minus} label={t('trading.composer.decrease')} disabled={!isSelected} onPress={() => step(-1)} />
        <Text style={[styles.quantity, { color: isSelected ? theme.color.val : theme.textMuted.val }]}>{quantity}</Text>
        <Step
          icon={Plus}
          label={t('trading.composer.increase')}
          disabled={quantity >= card.quantity}
          onPress={() => step(1)}
        />
      </View>
    </View>
  );
});

interface StepProps {
  icon: LucideIcon;
  label: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The pressable is the 44 wide touch area, while just the circle of 30 inside it is seen and
 * dimmed.
 */
function Step({ icon: Icon, label, disabled, onPress }: StepProps) {
  const theme = useTheme();
  return (
    <Pressable role="button" aria-label={label} disabled={disabled} style={styles.step} onPress={onPress}>
      <View style={[styles.circle, { backgroundColor: theme.surfaceStrong.val }, disabled && styles.disabled]}>
        <Icon size={16} color={theme.color.val} />
      </View>
    </Pressable>
  );
}

/**
 * `as const` keeps the literal types, which the style types demand; plain strings would be
 * refused.
 */
const centered = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The stepper is 98 + 2 * 4 = 106 wide. Two steps of 44 leave 18 for the number, which its
 * negative margins widen to 32, exactly the space between the circles. It thereby covers part of
 * both touch areas, so it must let touches through.
 */
const styles = StyleSheet.create({
  tile: { width: TILE_WIDTH },
  picture: { width: TILE_WIDTH, height: 146, borderRadius: 10 },
  frame: { position: 'absolute', inset: 0, borderRadius: 10 },
  mark: { position: 'absolute', top: 7, right: 7, width: 24, height: 24, borderRadius: 12, ...centered },
  // The touch areas are wider than their circles: they reach under the number and a little beyond the tile.
  stepper: { flexDirection: 'row', alignItems: 'center', marginHorizontal: -4 },
  step: { width: 44, height: 44, ...centered },
  quantity: {
    flex: 1,
    marginHorizontal: -7,
    fontFamily: 'InterBold',
    fontSize: 14,
    textAlign: 'center',
    pointerEvents: 'none',
  },
  circle: { width: 30, height: 30, borderRadius: 15, ...centered },
  disabled: { opacity: 0.35 },
});
