/*
 * Draws a decorative panel: a translated title and count above a row of tilted, overlapping sample
 * cards. The caller's compact flag picks one of two size sets, and that set goes to the row and to
 * each card alike, so they shrink together. Each card also gets its index, from which it works out
 * how far to slide under its neighbour and how much room its label has. The panel is hidden from
 * screen readers, so nothing a guest needs to know belongs in it.
 */
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { SizableText, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';

interface SampleCard {
  /** Printed on the card, in every language alike. */
  label: string;
  /**
   * Comma-separated gradient stops, pasted as they stand into a CSS linear-gradient.
   */
  colors: string;
  rotate: string;
  portrait: ImageSourcePropType;
}

/**
 * The order here is the order from left to right. The labels serve as React keys too, so they must
 * differ.
 */
const cards: SampleCard[] = [
  {
    label: 'Bloom',
    colors: '#a78bfa, #ec4899',
    rotate: '-7deg',
    portrait: require('../../../../assets/discovery/bloom.webp'),
  },
  {
    label: 'Blue Hour',
    colors: '#38bdf8, #6366f1',
    rotate: '2deg',
    portrait: require('../../../../assets/discovery/blue-hour.webp'),
  },
  {
    label: 'Encore',
    colors: '#fb7185, #f59e0b',
    rotate: '8deg',
    portrait: require('../../../../assets/discovery/encore.webp'),
  },
];

/**
 * With an overlap of 16, three cards take 3 × 82 − 2 × 16 = 214 across. The strip is the row's
 * height, 8 more than a card's, as the tilt makes a card reach further up and down.
 */
const regular = { width: 82, height: 112, strip: 120, spot: 38, label: 10, overlap: 16 };
/**
 * Needs each key of the regular set, because the card's size prop is typed after that one.
 */
const compact = { width: 62, height: 76, strip: 82, spot: 28, label: 9, overlap: 8 };

/**
 * Later siblings are drawn over earlier ones: gradient, light spot, portrait, shade, then the
 * label on top.
 */
function PreviewCard({ card, size, place }: { card: SampleCard; size: typeof regular; place: number }) {
  // No card covers the last one, so its label may use the full width. The others lose their right
  // edge: an overlap of 16, less the 3 of padding, hides 13 of the inner face, and an inset of 14
  // leaves 1 free, as on the left.
  const isLast = place === cards.length - 1;
  return (
    <YStack
      width={size.width}
      height={size.height}
      ml={place === 0 ? 0 : -size.overlap}
      p={3}
      rounded="4"
      bg="white"
      rotate={card.rotate}
      style={styles.cardShadow}
    >
      <View
        position="relative"
        flex={1}
        rounded={9}
        overflow="hidden"
        style={{ backgroundImage: `linear-gradient(to bottom right, ${card.colors})` }}
      >
        <View
          position="absolute"
          t={6}
          l={6}
          width={size.spot}
          height={size.spot}
          rounded={size.spot / 2}
          bg="rgba(255,255,255,0.35)"
        />
        <Image source={card.portrait} style={styles.portrait} resizeMode="cover" />
        <View position="absolute" b={0} l={0} r={0} height="40%" style={styles.labelShade} />
        <SizableText
          position="absolute"
          b={3}
          l={1}
          // Clear of the next card.
          r={isLast ? 1 : size.overlap - 2}
          fontSize={size.label}
          lineHeight="12px"
          fontWeight="700"
          color="white"
          text="center"
          numberOfLines={1}
          maxFontSizeMultiplier={1.2}
        >
          {card.label}
        </SizableText>
      </View>
    </YStack>
  );
}

/** A taste of what a collection looks like. It only decorates. */
export function CollectionPreview({ isCompact }: { isCompact: boolean }) {
  const { t } = useAppTranslation();
  const size = isCompact ? compact : regular;
  return (
    <YStack
      self="center"
      width="100%"
      maxW={420}
      p={isCompact ? '2-5' : '3'}
      gap={isCompact ? '2' : '3'}
      rounded="7"
      borderWidth={1}
      borderColor="rgba(255,255,255,0.18)"
      bg="rgba(255,255,255,0.12)"
      aria-hidden
    >
      <XStack items="center" justify="space-between" gap="2">
        <XStack flexShrink={1} items="center" gap="2">
          <LayoutGrid size={16} color="#ffffff" />
          <SizableText flexShrink={1} fontSize="3" lineHeight="18px" fontWeight="600" color="white" numberOfLines={1}>
            {t('auth.entry.previewTitle')}
          </SizableText>
        </XStack>
        <XStack items="center" gap="1-5" px="2" py="1" rounded={100} bg="rgba(255,255,255,0.18)">
          <Sparkles size={12} color="#ffffff" />
          <SizableText fontSize="2" lineHeight="16px" fontWeight="600" color="white">
            {t('auth.entry.previewCount')}
          </SizableText>
        </XStack>
      </XStack>
      <XStack height={size.strip} items="center" justify="center">
        {cards.map((card, index) => (
          <PreviewCard key={card.label} card={card} size={size} place={index} />
        ))}
      </XStack>
    </YStack>
  );
}

/**
 * The shade darkens towards the bottom edge, which keeps the white label readable on a bright
 * portrait.
 */
const styles = StyleSheet.create({
  cardShadow: { boxShadow: '0 6px 14px rgba(20, 10, 50, 0.3)' },
  labelShade: { backgroundImage: 'linear-gradient(rgba(20, 10, 50, 0), rgba(20, 10, 50, 0.6))' },
  portrait: { position: 'absolute', width: '100%', height: '100%' },
});
