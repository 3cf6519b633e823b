/*
 * Draws one record of the catalogue grid as a button: a square visual, the name with an optional
 * second line, and a transparent layer of badges over the square. The visual is a photo, a round
 * avatar or an initial, depending on the kind of record and on whether it has an image. The grid
 * decides the width, and everything square is derived from it.
 */
import type { TFunction } from 'i18next';
import Heart from 'lucide-react-native/icons/heart';
import Star from 'lucide-react-native/icons/star';
import UserCheck from 'lucide-react-native/icons/user-check';
import { memo } from 'react';
import { SizableText, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { SearchCatalogType } from '@/core/navigation/routes';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { getInitial } from '@/ui/image/initial';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { Badge } from '@/ui/text/Badge';
import { getAlbumTypeLabel } from '../../albumTypeLabel';
import { CatalogueProposalStatusBadge } from '../../CatalogueProposalStatusBadge';
import type { CatalogItem } from './catalogItems';

/**
 * A function because the labels need `t`. The keys are the values of `CatalogItem.relationship`,
 * and each entry is spread into `Badge` as it is, so its field names must be props of that
 * component.
 */
const describeRelationships = (t: TFunction) => ({
  stan: { icon: Star, label: t('search.catalogIndicators.stan') },
  bias: { icon: Heart, isIconFilled: true, label: t('search.catalogIndicators.bias') },
  follow: { icon: UserCheck, label: t('profile.following') },
});

interface CatalogCellProps {
  entity: SearchCatalogType;
  item: CatalogItem;
  /**
   * Also the height of the picture and of the badge layer, which keeps the two congruent.
   */
  width: number;
  onPress: (item: CatalogItem) => void;
}

/** A record's square picture above its name, marked when it awaits review or is among the collector's own. */
export const CatalogCell = memo(function CatalogCell({ entity, item, width, onPress }: CatalogCellProps) {
  const { t } = useAppTranslation();
  const { title, albumType, proposal } = item;
  // The album type wins over the subtitle: an album that carries both a type and its main artist's
  // name shows the type.
  const subtitle = albumType ? getAlbumTypeLabel(t, albumType) : item.subtitle;
  const relationship = item.relationship && describeRelationships(t)[item.relationship];
  // Albums and labels align their text with the left edge of the square; the other kinds centre
  // it.
  const alignment = entity === 'ALBUM' || entity === 'LABEL' ? 'left' : 'center';

  // The badge layer is taken out of the flow and pinned to the top left at the picture's size. The
  // proposal badge sits at its top and the relationship at its bottom; the wrapping `View` stays
  // even without a proposal, so that a lone relationship badge isn't pushed to the top.
  return (
    <BareButton
      position="relative"
      width={width}
      flexDirection="column"
      items="stretch"
      justify="flex-start"
      gap="1-5"
      rounded="4"
      onPress={() => onPress(item)}
    >
      <View aria-hidden height={width} rounded="4" bg="surfaceMuted" overflow="hidden">
        <CatalogItemVisual entity={entity} item={item} width={width} />
      </View>
      <YStack>
        <SizableText fontSize="3" lineHeight="18px" fontWeight="600" text={alignment} numberOfLines={1}>
          {title}
        </SizableText>
        {subtitle ? (
          <SizableText fontSize="2" lineHeight="16px" color="textMuted" text={alignment} numberOfLines={1}>
            {subtitle}
          </SizableText>
        ) : null}
      </YStack>
      {/* Over the picture, but read after the name. The outline keeps a pale cover from melting into the page. */}
      <YStack
        position="absolute"
        t={0}
        l={0}
        width={width}
        height={width}
        p={1}
        justify="space-between"
        rounded="4"
        borderWidth={1}
        borderColor="borderMuted"
      >
        <View>
          <CatalogueProposalStatusBadge proposal={proposal} />
        </View>
        {relationship && <Badge tone="success" {...relationship} />}
      </YStack>
    </BareButton>
  );
});

function CatalogItemVisual({ entity, item, width }: Omit<CatalogCellProps, 'onPress'>) {
  const image = resolveImageForSurface('grid', item.imageVariants, item.image);
  // Collectors skip this even with an image, since theirs is drawn as a round avatar below.
  if (image && entity !== 'USER') return <AppImage uri={image} imageStyle={{ width, height: width }} />;
  // The avatar takes 72% of the cell but stops at 112: a width of 100 gives 72, while 200 would
  // give 144 and is held at 112. Other kinds get here only without an image and show the initial
  // of their title.
  return (
    <View flex={1} items="center" justify="center">
      {entity === 'USER' ? (
        <UserAvatar user={{ image, displayUsername: item.title }} size={Math.min(0.72 * width, 112)} />
      ) : (
        <SizableText size="9" fontWeight="700" color="textMuted">
          {getInitial(item.title)}
        </SizableText>
      )}
    </View>
  );
}
