/*
 * Shows a collector's four status counts as two rows of two tiles, each of which reports its
 * status when pressed. `Grid` owns the layout and asks its caller for the content of each place.
 * Placeholders and real tiles pass through the same grid, so nothing moves when the counts arrive.
 */
import type { ReactNode } from 'react';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { CardStatus } from '@/domain/enums/photocards';
import type { ProfileStatistics } from '@/domain/records/profiles';
import { statusLooks } from '@/ui/entity/statusLooks';
import { BareButton } from '@/ui/forms/BareButton';

/**
 * The first status of a row is also its React key, so no two rows may begin alike.
 */
const ROWS = [
  ['have', 'want'],
  ['getting', 'trading'],
] as const;

/**
 * Shared by placeholder and tile to keep them the same size. The height follows from the width:
 * 165 wide gives 150 high.
 */
const tileShape = { width: '100%', aspectRatio: 1.1, borderRadius: 12 } as const;

interface ProfileDashboardGridProps {
  stats: ProfileStatistics | null | undefined;
  isLoading: boolean;
  /**
   * Without it the tiles still draw, and a press does nothing.
   */
  onStatPress?: (status: CardStatus) => void;
}

/** How many cards a collector has in each status, two by two. Nothing when the counts could not be read. */
export function ProfileDashboardGrid({ stats, isLoading, onStatPress }: ProfileDashboardGridProps) {
  // Comes before the check of `stats`, so counts that are already there give way to placeholders
  // while loading.
  if (isLoading) return <Grid renderTile={() => <View {...tileShape} bg="surfaceMuted" />} />;
  if (!stats) return null;
  return (
    <Grid
      renderTile={(status) => (
        <StatusTile status={status} count={stats.collection[status]} onPress={() => onStatPress?.(status)} />
      )}
    />
  );
}

/**
 * A basis of 0 splits each row evenly, however long a label or count is.
 */
function Grid({ renderTile }: { renderTile: (status: CardStatus) => ReactNode }) {
  return (
    <YStack gap="3">
      {ROWS.map((row) => (
        <XStack key={row[0]} gap="3">
          {row.map((status) => (
            <View key={status} flex={1} flexBasis={0}>
              {renderTile(status)}
            </View>
          ))}
        </XStack>
      ))}
    </YStack>
  );
}

function StatusTile({ status, count, onPress }: { status: CardStatus; count: number; onPress: () => void }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  // `hue` is the stem of the theme's colour names: step 3 colours the tile, 5 the badge, 11 the
  // icon and 12 the label. The icon gets the plain value from the theme, not a token.
  const { icon: Icon, hue } = statusLooks[status];
  const label = t(`photocard.status.${status}`);

  return (
    <BareButton
      {...tileShape}
      aria-label={`${count} ${label}`}
      flexDirection="column"
      items="flex-start"
      justify="space-between"
      p="3-5"
      bg={`${hue}3`}
      onPress={onPress}
    >
      <View p="2-5" rounded={1000} bg={`${hue}5`}>
        <Icon size={20} strokeWidth={2.25} color={theme[`${hue}11`].val} />
      </View>
      <YStack maxW="100%">
        <SizableText fontSize={32} lineHeight="38px" fontWeight="700" text="left" numberOfLines={1}>
          {`${count} `}
        </SizableText>
        <SizableText
          size="2"
          fontWeight="600"
          color={`${hue}12`}
          textTransform="uppercase"
          text="left"
          numberOfLines={1}
        >
          {label}
        </SizableText>
      </YStack>
    </BareButton>
  );
}
