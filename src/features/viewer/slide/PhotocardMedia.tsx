import { useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { useTheme, View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Photocard } from '@/domain/records/photocards';
import { computePhotocardFrameSize, type FrameSize } from '@/features/photocards/frameSize';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { getFaceUris, getOtherFace, type PhotocardFace } from '../faces';
import { PhotocardFaceImage } from './PhotocardFaceImage';
import { useCardFlip } from './useCardFlip';

/** The other face's size, as a share of its frame. */
const THUMBNAIL_SCALE = 0.225;

/** The frame of each face: by the record, until the face's own picture has told its size. */
function useFaceFrames({ imageWidth, imageHeight }: Photocard) {
  const { width: screenWidth, height: screenHeight } = useScreenSize();
  const [measured, setMeasured] = useState<Partial<Record<PhotocardFace, FrameSize>>>({});
  return {
    usualFrame: computePhotocardFrameSize({ screenWidth, screenHeight }),
    getFrame: (face: PhotocardFace) =>
      computePhotocardFrameSize({
        imageWidth: measured[face]?.width ?? imageWidth,
        imageHeight: measured[face]?.height ?? imageHeight,
        screenWidth,
        screenHeight,
      }),
    // The first measurement stays: a local copy that replaces the picture must not resize the card.
    measure: (face: PhotocardFace, { width, height }: FrameSize) => {
      if (width > 0 && height > 0) setMeasured((all) => (all[face] ? all : { ...all, [face]: { width, height } }));
    },
  };
}

interface PhotocardMediaProps {
  photocard: Photocard;
  shouldLoadImage: boolean;
  enableVersoFlip: boolean;
}

/** The card itself, with a small picture of its other face that turns it over. */
export function PhotocardMedia({ photocard, shouldLoadImage, enableVersoFlip }: PhotocardMediaProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const uris = getFaceUris(photocard);
  const canFlip = enableVersoFlip && uris.back !== '';
  const { visibleFace, isFlipping, turnStyle, handleToggleFace, handleImageError } = useCardFlip(canFlip);
  const { usualFrame, getFrame, measure } = useFaceFrames(photocard);
  const nextFace = getOtherFace(visibleFace);
  const nextFrame = getFrame(nextFace);
  const names = (photocard.members.length > 0 ? photocard.members : photocard.artists).map(({ name }) => name);

  return (
    // A card in landscape gets the room of an upright one, so that the statuses stay where the thumb is.
    <View minH={usualFrame.height} mt="2" mb="5" items="center" justify="center">
      <Animated.View style={turnStyle}>
        <View style={getFrame(visibleFace)} rounded="5" bg="surfaceMuted" boxShadow="0 8px 20px shadowColor">
          {shouldLoadImage ? (
            <PhotocardFaceImage
              key={visibleFace}
              uri={uris[visibleFace]}
              smallUri={resolveImageForSurface(
                'grid',
                visibleFace === 'front' ? photocard.imageVariants : photocard.imageVersoVariants,
              )}
              label={[...names, visibleFace === 'front' ? t('photocard.front') : t('photocard.back')].join(', ')}
              onLoad={(size) => measure(visibleFace, size)}
              onError={handleImageError}
            />
          ) : null}
        </View>
        {canFlip && uris[nextFace] ? (
          <BareButton
            aria-label={nextFace === 'back' ? t('photocard.viewBack') : t('photocard.viewFront')}
            // Not `disabled`, which would take the keyboard's focus away in every turn.
            aria-disabled={isFlipping}
            position="absolute"
            r={-12}
            b={12}
            width={nextFrame.width * THUMBNAIL_SCALE}
            height={nextFrame.height * THUMBNAIL_SCALE}
            rounded="2"
            borderWidth={2}
            borderColor="white"
            boxShadow="0 2px 10px rgba(0,0,0,0.35)"
            hitSlop={8}
            onPress={handleToggleFace}
          >
            <AppImage
              uri={uris[nextFace]}
              transition={0}
              backgroundColor={theme.surfaceStrong.val}
              containerStyle={styles.thumbnail}
              onLoad={({ source }) => measure(nextFace, source)}
            />
          </BareButton>
        ) : null}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ thumbnail: { width: '100%', height: '100%', borderRadius: 6 } });
