import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SizableText, View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { FrameSize } from '@/features/photocards/frameSize';
import { AppImage } from '@/ui/image/AppImage';
import { isRenderableImageUri } from '../faces';

const LOAD_TIMEOUT_MS = 10_000;

interface PhotocardFaceImageProps {
  uri: string;
  label: string;
  /** Told the picture's size in pixels. */
  onLoad: (size: FrameSize) => void;
  onError: () => void;
}

/** Fills its parent with one face of a card, or says that the picture can't be had. */
export function PhotocardFaceImage({ uri, label, onLoad, onError }: PhotocardFaceImageProps) {
  const { t } = useAppTranslation();
  const [isLoaded, setIsLoaded] = useState(false);
  const [failedUri, setFailedUri] = useState<string>();
  const isRenderable = isRenderableImageUri(uri);
  const isUnavailable = !isRenderable || (!isLoaded && failedUri === uri);

  useEffect(() => {
    if (isLoaded || isUnavailable) return;
    const timer = setTimeout(() => setFailedUri(uri), LOAD_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isLoaded, isUnavailable, uri]);

  return (
    <View position="relative" flex={1} items="center" justify="center" rounded="5" overflow="hidden">
      <AppImage
        uri={isRenderable ? uri : undefined}
        accessibilityLabel={label}
        // A turn must show the new face at once.
        transition={0}
        containerStyle={StyleSheet.absoluteFill}
        onLoad={({ source }) => {
          onLoad(source);
          setIsLoaded(true);
        }}
        onError={() => {
          onError();
          setFailedUri(uri);
        }}
      />
      {isUnavailable ? (
        <SizableText position="relative" px="4" color="textMuted" text="center">
          {t('image_unavailable')}
        </SizableText>
      ) : null}
    </View>
  );
}
