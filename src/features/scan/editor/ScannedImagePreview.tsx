/*
 * Shows a photo in a bordered frame sized from the photo and the screen, with a caption on
 * request, and nothing without a URI.
 */
import { SizableText, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { computePhotocardFrameSize } from '@/features/photocards/frameSize';
import { AppImage } from '@/ui/image/AppImage';
import type { PictureProps } from '@/ui/image/Picture';
import { useScreenSize } from '@/ui/layout/useScreenSize';

interface ScannedImagePreviewProps extends Pick<PictureProps, 'onLoad' | 'onError'> {
  uri?: string | null;
  imageWidth?: number | null;
  imageHeight?: number | null;
  /** Shares of the screen. */
  maxWidthRatio?: number;
  maxHeightRatio?: number;
  /**
   * Concerns the visible caption only. The image keeps its accessibility label, and the caption is
   * hidden from screen readers, which would otherwise read the same words twice.
   */
  showLabel?: boolean;
}

/** The photo that is being scanned or proposed. */
export function ScannedImagePreview({
  uri,
  maxWidthRatio = 0.52,
  maxHeightRatio = 0.28,
  showLabel = true,
  onLoad,
  onError,
  ...imageSize
}: ScannedImagePreviewProps) {
  const { t } = useAppTranslation();
  const { width: screenWidth, height: screenHeight } = useScreenSize();
  // Stands after the hooks, which have to run in the same order on each render even when the URI
  // comes or goes.
  if (!uri) return null;

  // `imageSize` holds the remaining props, the photo's width and height. On a screen of 400 by 800
  // the default shares come to 208 by 224.
  const frame = computePhotocardFrameSize({ ...imageSize, screenWidth, screenHeight, maxWidthRatio, maxHeightRatio });
  return (
    <YStack items="center" gap="2">
      <View overflow="hidden" rounded={12} borderWidth={1} borderColor="borderMuted" bg="surfaceMuted">
        <AppImage
          uri={uri}
          accessibilityLabel={t('scan.scannedImage')}
          containerStyle={frame}
          onLoad={onLoad}
          onError={onError}
        />
      </View>
      {showLabel && (
        <SizableText size="2" color="textMuted" aria-hidden>
          {t('scan.scannedImage')}
        </SizableText>
      )}
    </YStack>
  );
}
