/*
 * Lays out a card's picture, members and albums, and puts `PhotocardActions` in one of two places
 * depending on the size. The same size goes on to the actions, so the layout and the buttons agree
 * on the form.
 */
import { StyleSheet } from 'react-native';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { joinNames } from '@/domain/joinNames';
import type { Photocard } from '@/domain/records/photocards';
import { formatDate } from '@/ui/dates/formatDate';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { PhotocardActions, type PhotocardActionsProps } from './PhotocardActions';

interface PhotocardResumeProps extends Pick<PhotocardActionsProps, 'size' | 'onAction'> {
  /**
   * Asks only for the fields used here, so a caller doesn't need a complete card.
   */
  photocard: Pick<Photocard, 'id' | 'createdAt' | 'members' | 'albums' | 'image' | 'imageVariants' | 'proposal'>;
}

/** A card in brief, with its status buttons: beside the picture in the small form, below it in the large one. */
export function PhotocardResume({ photocard, size = 'large', onAction }: PhotocardResumeProps) {
  const tile = useTheme().surfaceMuted.val;
  // Without a picture the image is left out, and the text column takes the whole width.
  const picture = resolveImageForSurface('list', photocard.imageVariants, photocard.image);
  // Built once and placed at one of two spots below; in the small form it stands where the large
  // one shows the date. The two spots have different parents, so a change of `size` mounts the
  // actions anew and an open quantity sheet closes.
  const actions = (
    <PhotocardActions photocardId={photocard.id} proposal={photocard.proposal} size={size} onAction={onAction} />
  );

  // `minW={0}` lets the text column shrink below the width of its content, so that long names are
  // cut to one line and don't push the row wider.
  return (
    <YStack gap="3">
      <XStack gap="3" items="center">
        {picture ? <AppImage uri={picture} backgroundColor={tile} containerStyle={styles.picture} /> : null}
        <YStack flex={1} minW={0} gap="1">
          <SizableText size="6" lineHeight="24px" fontWeight="700" numberOfLines={1}>
            {joinNames(photocard.members)}
          </SizableText>
          <SizableText size="4" lineHeight="20px" color="textMuted" numberOfLines={1}>
            {joinNames(photocard.albums)}
          </SizableText>
          {size === 'small' ? (
            actions
          ) : (
            <SizableText size="2" color="textSubtle">
              {formatDate(photocard.createdAt, 'PP')}
            </SizableText>
          )}
        </YStack>
      </XStack>
      {size === 'large' ? actions : null}
    </YStack>
  );
}

/**
 * The fixed size holds the picture's place in the row, whatever the measurements of the image
 * itself.
 */
const styles = StyleSheet.create({ picture: { width: 80, height: 120, borderRadius: 8 } });
