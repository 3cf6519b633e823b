/*
 * Draws one pressable tile for a card status: an icon in a circle, the label below it and, from
 * two copies up, the number. It keeps no state of its own. Whether it looks active, which badge it
 * bears and what a screen reader says are all worked out from `quantity` on each render, and
 * presses go straight to the caller's handlers.
 */
import { StyleSheet, View } from 'react-native';
import { SizableText, useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { CardStatus } from '@/domain/enums/photocards';
import { describeActive } from '@/ui/choices/describeActive';
import { statusLooks } from '@/ui/entity/statusLooks';
import { PressFeedback } from '@/ui/motion/PressFeedback';
import { getQuantityBadgeLabel } from './quantities';

interface StatusButtonProps {
  status: CardStatus;
  /**
   * 0 leaves the tile grey, 1 colours it without a badge, and 2 or more adds the number.
   */
  quantity: number;
  /**
   * Dims the content to half, but a status that has copies keeps its colours and badge.
   */
  disabled: boolean;
  /** A narrow row does without capitals: long words wouldn't fit. */
  isTight: boolean;
  onPress: () => void;
  onLongPress: () => void;
}

export function StatusButton({ status, quantity, disabled, isTight, onPress, onLongPress }: StatusButtonProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  // `color` has to be a six-digit hex value, because the circle's tint appends two alpha digits to
  // it: hex 20 is 32 of 255, about 13 percent. `iconColor` is a key of the theme instead.
  const { icon: Icon, color, iconColor, textColor } = statusLooks[status];
  const label = t(`photocard.status.${status}`);
  // Undefined for 0 and 1, so a plain truth test decides on the badge; 3 gives "3", and the spoken
  // name ends in it.
  const badge = getQuantityBadgeLabel(quantity);
  const isActive = quantity > 0;

  return (
    <PressFeedback
      role="button"
      aria-label={badge ? `${label} ${badge}` : label}
      {...describeActive(isActive)}
      disabled={disabled}
      style={styles.button}
      onPress={onPress}
      onLongPress={onLongPress}
    >
      <YStack position="relative" items="center" gap={2} opacity={disabled ? 0.5 : 1}>
        <View style={[styles.circle, isActive && { backgroundColor: `${color}20` }]}>
          <Icon size={20} strokeWidth={isActive ? 2.5 : 2} color={theme[isActive ? iconColor : 'gray10'].val} />
        </View>
        <SizableText
          fontSize={10}
          lineHeight="13px"
          fontWeight={isActive ? '700' : '400'}
          color={isActive ? textColor : 'textMuted'}
          textAlign="center"
          textTransform={isTight ? 'none' : 'uppercase'}
          userSelect="none"
        >
          {/* The space keeps the words on screen the same as the spoken name. */}
          {badge ? `${label} ` : label}
        </SizableText>
        {badge ? (
          <View style={[styles.badge, { backgroundColor: color }]}>
            <SizableText fontSize={11} lineHeight="18px" fontWeight="700" color="black" numberOfLines={1}>
              {badge}
            </SizableText>
          </View>
        ) : null}
      </YStack>
    </PressFeedback>
  );
}

const styles = StyleSheet.create({
  // The width is shared by need: in equal quarters the longest label would touch the frame.
  button: { flexGrow: 1, flexShrink: 1, minWidth: 44, paddingHorizontal: 2, paddingVertical: 8, borderRadius: 12 },
  circle: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: -4,
    left: '50%',
    marginLeft: 7,
    minWidth: 18,
    paddingHorizontal: 4,
    borderRadius: 9,
    alignItems: 'center',
  },
});
