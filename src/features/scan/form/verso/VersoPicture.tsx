/*
 * Draws one back of a card as a rounded thumbnail, 80 by 110 unless another size is given.
 */
import { View } from 'tamagui';
import type { FrameSize } from '@/features/photocards/frameSize';
import { AppImage } from '@/ui/image/AppImage';
import type { PictureProps } from '@/ui/image/Picture';

export const VERSO_SIZE: FrameSize = { width: 80, height: 110 };

interface VersoPictureProps extends Pick<PictureProps, 'onLoad' | 'onError'> {
  uri: string;
  size?: FrameSize;
  isSelected?: boolean;
}

/** Its frame lies inside its size, so that choosing one moves nothing. */
export function VersoPicture({ size = VERSO_SIZE, isSelected = false, ...picture }: VersoPictureProps) {
  // At the default size the thicker border shrinks the picture from 78 by 108 to 76 by 106, while
  // the outer box stays 80 by 110.
  return (
    <View
      {...size}
      overflow="hidden"
      rounded={8}
      borderWidth={isSelected ? 2 : 1}
      borderColor={isSelected ? 'primary' : 'borderMuted'}
      bg="surfaceMuted"
    >
      <AppImage {...picture} containerStyle={{ flex: 1 }} />
    </View>
  );
}
