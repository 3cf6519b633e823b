/*
 * Draws the rows of an album's card list: a row of photocard tiles, a divider that names a member
 * and a divider for pre-order benefits. Both dividers put their content into one shared frame with
 * a line on either side. The two row components that take props are memoized, so a row is drawn
 * again only when its props or a context that it reads change. Presses on tiles go up to the
 * caller with the whole slot, while a press on a member opens that member from here.
 */
import { memo, type ReactNode } from 'react';
import { SizableText, styled, useTheme, View, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { CatalogueLink } from '@/domain/records/catalogue';
import { PhotocardGridItem } from '@/features/photocards/grid/PhotocardGridItem';
import { PhotocardTileRow } from '@/features/photocards/grid/PhotocardTileRow';
import type { StatusBadgesByPhotocardId } from '@/features/photocards/grid/statusBadges';
import type { PhotocardSlot } from '@/features/photocards/lists/slots';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { useDetailPrefetchIntent } from '../../useDetailPrefetchIntent';
import type { AlbumSlotGridCell } from './rows';

/**
 * The radius is half of the side, which makes the square picture a circle.
 */
const AVATAR = { width: 36, height: 36, borderRadius: 18 };

const DividerText = styled(SizableText, {
  flexShrink: 1,
  fontWeight: '700',
  textTransform: 'uppercase',
  numberOfLines: 1,
});

interface AlbumSlotRowProps {
  cells: readonly AlbumSlotGridCell[];
  columns: number;
  onPress: (slot: PhotocardSlot) => void;
  onLongPress: (slot: PhotocardSlot) => void;
  statusBadgesByPhotocardId: StatusBadgesByPhotocardId;
}

/**
 * The memo compares props by identity, so it spares work only while the caller passes the same
 * cells array, handlers and badge map. The arrow functions for each tile are made inside and don't
 * count for that comparison.
 */
export const AlbumSlotRow = memo(function AlbumSlotRow({
  cells,
  columns,
  onPress,
  onLongPress,
  statusBadgesByPhotocardId,
}: AlbumSlotRowProps) {
  // Tiles are keyed by their column. When other cards move into the row, the tile at each place is
  // updated with new props instead of being mounted again.
  return (
    <PhotocardTileRow columns={columns}>
      {cells.map(({ slot, primary }, column) => (
        <PhotocardGridItem
          key={column}
          photocard={slot.photocard}
          primaryLabel={primary}
          statusBadges={statusBadgesByPhotocardId.get(slot.photocard.id)}
          onPress={() => onPress(slot)}
          onLongPress={() => onLongPress(slot)}
        />
      ))}
    </PhotocardTileRow>
  );
});

/** Without a member it is only a gap. */
export const AlbumMemberDividerRow = memo(function AlbumMemberDividerRow({ member }: { member?: CatalogueLink }) {
  // Both hooks must run before the early return below, since one instance may gain or lose its
  // member between renders and React needs the same hooks in the same order.
  const { openMember } = useDetailPrefetchIntent();
  const ground = useTheme().surfaceStrong.val;
  if (!member) return <View height={12} />;

  return (
    <Divider>
      <BareButton
        shrink={1}
        minH={44}
        gap="2"
        pl={4}
        pr="4"
        rounded={22}
        bg="surfaceMuted"
        onPress={() => openMember(member.publicId, 'album_photocards_member_divider')}
      >
        <AppImage
          uri={resolveImageForSurface('avatar', member.imageVariants, member.image)}
          imageStyle={AVATAR}
          backgroundColor={ground}
        />
        <DividerText size="3" letterSpacing={1.2}>
          {member.name}
        </DividerText>
      </BareButton>
    </Divider>
  );
});

export function AlbumPobDividerRow() {
  const { t } = useAppTranslation();
  return (
    <Divider>
      <DividerText size="1" letterSpacing={1.2} color="textMuted">
        {t('photocard.benefitsSellers')}
      </DividerText>
    </Divider>
  );
}

/**
 * Both lines take an equal share of the width that the children leave, which keeps the children
 * centred.
 */
function Divider({ children }: { children: ReactNode }) {
  const rule = <View flex={1} height={1} bg="borderMuted" />;
  return (
    <XStack items="center" gap="3" px={16} pt="3" pb="2">
      {rule}
      {children}
      {rule}
    </XStack>
  );
}
