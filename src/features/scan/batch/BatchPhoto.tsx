/*
 * Shows a batch's photo in its own proportions within a given box, alone or at the head of a card
 * that describes one item. The frame is computed from the width and height stored with the photo,
 * so the layout doesn't wait for the picture to load.
 */
import type { ReactNode } from 'react';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { computePhotocardFrameSize, type FrameSize } from '@/features/photocards/frameSize';
import { AppImage } from '@/ui/image/AppImage';
import type { ContributionPhoto } from './contributionItem';

/**
 * The box for the head row of a card; `ContributeScreen` has a larger one for its strip.
 */
const HEAD_PHOTO_BOX = { width: 96, height: 74 };

/** The largest size of the photo's shape within the box. */
const computePreviewImageSize = ({ width, height }: ContributionPhoto, box: FrameSize): FrameSize =>
  computePhotocardFrameSize({
    imageWidth: width,
    imageHeight: height,
    screenWidth: box.width,
    screenHeight: box.height,
    maxWidthRatio: 1,
    maxHeightRatio: 1,
  });

interface BatchPhotoProps {
  photo: ContributionPhoto;
  box: FrameSize;
  contentFit?: 'cover' | 'contain';
}

/**
 * The outer view keeps the full height of the box and centres the photo in it, so landscape and
 * portrait photos take up rows of the same height. The width follows the photo.
 */
export function BatchPhoto({ photo, box, contentFit }: BatchPhotoProps) {
  // `.val` takes the plain colour out of the theme's variable.
  const tile = useTheme().surfaceMuted.val;
  return (
    <View height={box.height} justify="center">
      <AppImage
        uri={photo.uri}
        contentFit={contentFit}
        backgroundColor={tile}
        containerStyle={{ ...computePreviewImageSize(photo, box), borderRadius: 8 }}
      />
    </View>
  );
}

interface BatchItemCardProps {
  photo: ContributionPhoto;
  /** In the whole batch, from 1. */
  position: number;
  /** Under the card's number. */
  details: ReactNode;
  /** At the end of that row. */
  accessory?: ReactNode;
  /**
   * Below the head row, over the full width of the card.
   */
  children?: ReactNode;
}

/**
 * The numbered title is also the group's label for screen readers. The text column may shrink to
 * nothing (`minW={0}`), so long details give way instead of pushing the accessory out of the row.
 */
export function BatchItemCard({ photo, position, details, accessory, children }: BatchItemCardProps) {
  const { t } = useAppTranslation();
  const title = t('scan.batchItem', { index: position });
  return (
    <YStack role="group" aria-label={title} gap="3" p="3" rounded={12} borderWidth={1} borderColor="borderMuted">
      <XStack items="center" gap="3">
        <BatchPhoto photo={photo} box={HEAD_PHOTO_BOX} />
        <YStack flex={1} minW={0} gap="0-5">
          <SizableText size="5" lineHeight="22px" fontWeight="700">
            {title}
          </SizableText>
          {details}
        </YStack>
        {accessory}
      </XStack>
      {children}
    </YStack>
  );
}
