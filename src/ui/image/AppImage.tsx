import { memo } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture, type PictureProps } from './Picture';
import { resolveAppImageRecyclingKey } from './recyclingKey';
import { resolveAppImageSurfaceStyles } from './surfaceStyles';

interface AppImageProps extends Partial<Omit<PictureProps, 'url' | 'style'>> {
  uri?: string | null;
  /** Wins over `uri`. */
  source?: PictureProps['source'];
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  /** The tile that stands in the picture's place until it has loaded. */
  backgroundColor?: string;
}

/** Every picture of the app. It fades in within a box of its final size; without a source the box stays empty. */
export const AppImage = memo(function AppImage({
  uri,
  source = uri ? { uri } : undefined,
  containerStyle,
  imageStyle,
  backgroundColor = 'transparent',
  transition = 120,
  contentFit = 'cover',
  contentPosition = 'center',
  ...props
}: AppImageProps) {
  const { boxStyle, pictureStyle } = resolveAppImageSurfaceStyles(imageStyle);
  return (
    <View style={[styles.box, boxStyle, { backgroundColor }, containerStyle]}>
      {source && (
        <Picture
          {...props}
          source={source}
          url={resolveAppImageRecyclingKey({ uri, source })}
          transition={transition}
          contentFit={contentFit}
          contentPosition={contentPosition}
          style={pictureStyle}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
