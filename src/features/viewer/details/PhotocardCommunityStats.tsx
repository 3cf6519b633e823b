/*
 * Draws one tile for each card status with the number of collectors in it, and reports a pressed
 * tile's status to the parent, which does the navigating. The component has three outcomes, tested
 * in order: a spinner while loading, nothing when there are no counts, and otherwise the tiles.
 * The loading box and the filled one share a minimum height. Icons and colours come from
 * `statusLooks`, and labels from translation keys built out of the status.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import type { PhotocardCommunityCounts } from '@/domain/records/collection';
import { statusLooks } from '@/ui/entity/statusLooks';
import { BareButton } from '@/ui/forms/BareButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Heading } from '@/ui/text/Heading';
import { DetailPanel } from './DetailPanel';

/** Of the box with its tiles, so that nothing jumps when they arrive. */
const BOX_HEIGHT = 200;

/**
 * Tiles grow from a basis of 40% in a wrapping row, so two fit on a line and a third would pass
 * 100%. The spoken name is made of count and label, and the visible order is arranged to match it.
 */
function CommunityStatTile({ status, count, onPress }: { status: CardStatus; count: number; onPress: () => void }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  // `color` gets `1A` appended for the background, which as hex alpha is 26/255, about 10%. It
  // must therefore be a six-digit hex string, whereas `iconColor` is a key into the theme.
  const { icon: Icon, color, iconColor } = statusLooks[status];
  const label = t(`photocard.status.${status}`);

  return (
    <BareButton
      aria-label={`${count} ${label}`}
      accessibilityHint={t(`photocard.community.${status}.subtitle`)}
      grow={1}
      flexBasis="40%"
      minW={0}
      rounded="3"
      style={{ backgroundColor: `${color}1A` }}
      onPress={onPress}
    >
      {/* Reversed, and with a blank, so that the words on screen read as the spoken name does. */}
      <YStack flex={1} flexDirection="column-reverse" minW={0} minH={66} justify="space-between" px="2-5" py="2">
        <SizableText size="7" lineHeight="26px" fontWeight="700" text="left">
          {`${count.toLocaleString()} `}
        </SizableText>
        <XStack items="center" gap="1-5">
          <Icon size={16} color={theme[iconColor].val} />
          <SizableText
            flex={1}
            fontSize={11}
            lineHeight="14px"
            fontWeight="600"
            color="textMuted"
            text="left"
            textTransform="uppercase"
          >
            {label}
          </SizableText>
          <ChevronRight size={14} color={theme.textSubtle.val} />
        </XStack>
      </YStack>
    </BareButton>
  );
}

interface PhotocardCommunityStatsProps {
  /**
   * Undefined both while loading and after a failed read; `isLoading` tells the two apart.
   */
  stats: PhotocardCommunityCounts | undefined;
  isLoading: boolean;
  onStatPress: (status: CardStatus) => void;
}

/** How many collectors hold the card in each status. Nothing when that couldn't be read. */
export function PhotocardCommunityStats({ stats, isLoading, onStatPress }: PhotocardCommunityStatsProps) {
  const { t } = useAppTranslation();
  // Comes before the test for `stats`: with the order reversed, a first load would render nothing
  // and the content below would jump when the tiles arrive.
  if (isLoading) {
    return (
      <DetailPanel minH={BOX_HEIGHT} items="center" justify="center">
        <AppSpinner />
      </DetailPanel>
    );
  }
  // A count of 0 is still drawn as a tile; only a missing record of counts hides the panel.
  if (!stats) return null;

  return (
    <DetailPanel minH={BOX_HEIGHT} gap="2-5" p="3">
      <Heading level={3} fontSize="4">
        {t('photocard.communityActivity')}
      </Heading>
      <XStack flexWrap="wrap" gap="2">
        {ALL_CARD_STATUSES.map((status) => (
          <CommunityStatTile key={status} status={status} count={stats[status]} onPress={() => onStatPress(status)} />
        ))}
      </XStack>
    </DetailPanel>
  );
}
