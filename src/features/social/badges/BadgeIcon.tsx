import type { LucideIcon } from 'lucide-react-native';
import Archive from 'lucide-react-native/icons/archive';
import Calendar from 'lucide-react-native/icons/calendar';
import Star from 'lucide-react-native/icons/star';
import Trophy from 'lucide-react-native/icons/trophy';
import { memo } from 'react';
import { SizableText, useTheme, View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { BadgeCategory } from '@/domain/records/badges';
import { BareButton } from '@/ui/forms/BareButton';

/** By level: locked, bronze, silver, gold, platinum, and on through the colours. */
const TIER_COLORS = [
  '#6B7280',
  '#CD7F32',
  '#C0C0C0',
  '#FFD700',
  '#E5E4E2',
  '#2DD4BF',
  '#38BDF8',
  '#8B5CF6',
  '#EC4899',
  '#F97316',
] as const;

const CATEGORY_ICONS: Partial<Record<string, LucideIcon>> = {
  special: Trophy,
  activity: Calendar,
  collection: Archive,
  contribution: Star,
} satisfies Record<BadgeCategory, LucideIcon>;

const GLYPH_SHARE = 0.45;
const RING_WIDTH = 3;

/** Around whatever has a tier's colour: without it, platinum and silver vanish on a light page. */
export const TIER_EDGE = { borderWidth: 1, borderColor: 'rgba(0,0,0,0.22)' } as const;

/** A level without a colour of its own is bronze. */
export const getTierColor = (level: number) => TIER_COLORS[level] ?? TIER_COLORS[1];

interface BadgeIconProps {
  category: BadgeCategory;
  tier: number;
  isLocked?: boolean;
  size?: number;
  onPress?: () => void;
  /** Spoken before the category and the tier, which alone don't tell one badge from the next. */
  name?: string;
}

/** A badge's round sign: its category as a glyph, in a ring of its tier's colour. */
export const BadgeIcon = memo(function BadgeIcon(props: BadgeIconProps) {
  const { category, tier, isLocked = false, size = 60, onPress, name } = props;
  const { t } = useAppTranslation();
  const theme = useTheme();
  const Glyph = CATEGORY_ICONS[category] ?? Trophy;
  const ringColor = getTierColor(isLocked ? 0 : tier);

  const sign = (
    <View position="relative" width={size} height={size} opacity={isLocked ? 0.5 : 1}>
      <View
        flex={1}
        items="center"
        justify="center"
        rounded={size / 2}
        borderWidth={RING_WIDTH}
        borderStyle={isLocked ? 'dashed' : 'solid'}
        borderColor={ringColor}
        bg="background"
      >
        <Glyph size={size * GLYPH_SHARE} color={isLocked ? theme.textMuted.val : theme.color.val} />
      </View>
      {!isLocked &&
        [0, RING_WIDTH].map((inset) => (
          <View key={inset} {...TIER_EDGE} position="absolute" inset={inset} rounded={size / 2} />
        ))}
      {!isLocked && tier > 0 ? (
        <View
          {...TIER_EDGE}
          position="absolute"
          r={-2}
          b={-2}
          minW={20}
          items="center"
          px="1"
          rounded={10}
          bg={ringColor}
        >
          {/* Black in both themes: on silver, gold and platinum, white can't be read. */}
          <SizableText fontSize={10} lineHeight="18px" fontWeight="700" color="#000000">
            {tier}
          </SizableText>
        </View>
      ) : null}
    </View>
  );
  if (!onPress) return sign;

  const kind = t(`badges.categories.${category}`, category);
  const state = t(isLocked ? 'badges.spokenLocked' : 'badges.spokenTier', { category: kind, level: tier });
  return (
    <BareButton aria-label={name ? `${name}, ${state}` : state} rounded={size / 2} onPress={onPress}>
      {sign}
    </BareButton>
  );
});
