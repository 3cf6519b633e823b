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
  /** Shows while the picture itself can't be had: a grid may have loaded it before. */
  smallUri: string | undefined;
  label: string;
  /** Told the picture's size in pixels. */
  onLoad: (size: FrameSize) => void;
  onError: () => void;
}

/** Fills its parent with one face of a card, or says that the picture can't be had. */
export function PhotocardFaceImage({ uri, smallUri, label, onLoad, onError }: PhotocardFaceImageProps) {
  const { t } = useAppTranslation();
  // It stays: a local copy that takes its place would blank the card until it has loaded too.
  const [loadedUri, setLoadedUri] = useState<string>();
  const [failedUri, setFailedUri] = useState<string>();
  const isRenderable = isRenderableImageUri(uri);
  const isUnavailable = !loadedUri && (!isRenderable || failedUri === uri);

  useEffect(() => {
    if (loadedUri || isUnavailable) return;
    const timer = setTimeout(() => setFailedUri(uri), LOAD_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [loadedUri, isUnavailable, uri]);

  return (
    <View position="relative" flex={1} items="center" justify="center" rounded="5" overflow="hidden">
      <AppImage
        uri={loadedUri ?? (isRenderable ? uri : undefined)}
        accessibilityLabel={label}
        // A turn must show the new face at once.
        transition={0}
        containerStyle={StyleSheet.absoluteFill}
        onLoad={({ source }) => {
          onLoad(source);
          setLoadedUri(uri);
        }}
        onError={() => {
          onError();
          setFailedUri(uri);
        }}
      />
      {isUnavailable ? (
        <>
          <SizableText position="relative" px="4" color="textMuted" text="center">
            {t('image_unavailable')}
          </SizableText>
          <AppImage uri={smallUri} transition={0} containerStyle={StyleSheet.absoluteFill} />
        </>
      ) : null}
    </View>
  );
}
