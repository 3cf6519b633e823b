/*
 * Draws a card's picture at a given width, in the variant chosen for lists, with an optional count
 * on top. Colours come from the current theme, while the fixed measures of the count are in the
 * style sheet.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from 'tamagui';
import type { Pictured } from '@/domain/records/pictures';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';

interface CardThumbnailProps {
  card: Pictured;
  width: number;
  /** Shown in the corner, when given. */
  quantity?: number;
}

/** A small picture of a card in a match or a proposal. */
export function CardThumbnail({ card, width, quantity }: CardThumbnailProps) {
  const theme = useTheme();
  // Height and corners follow the width: 80 gives a height of 120 and a radius of 10. A quantity
  // of 0 still shows as ×0.
  return (
    <View>
      <AppImage
        uri={resolveImageForSurface('list', card.imageVariants, card.image)}
        backgroundColor={theme.surfaceMuted.val}
        containerStyle={{ width, height: width * 1.5, borderRadius: Math.round(width / 8) }}
      />
      {quantity === undefined ? null : (
        <Text style={[styles.quantity, { color: theme.color.val, backgroundColor: theme.background.val }]}>
          {`×${quantity}`}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  quantity: {
    position: 'absolute',
    right: 3,
    bottom: 3,
    paddingHorizontal: 4,
    borderRadius: 6,
    fontFamily: 'InterBold',
    fontSize: 11,
    lineHeight: 16,
  },
});
