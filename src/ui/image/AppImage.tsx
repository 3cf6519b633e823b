// This is the one door to the cached image view.
// oxlint-disable-next-line no-restricted-imports
import { Image, type ImageProps } from 'expo-image';
import { memo } from 'react';
import { type ImageStyle, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { resolveAppImageRecyclingKey } from './recyclingKey';
import { resolveAppImageSurfaceStyles } from './surfaceStyles';

interface AppImageProps extends Omit<ImageProps, 'source' | 'style'> {
  uri?: string | null;
  /** Wins over `uri`. */
  source?: { uri?: string } | { uri?: string }[];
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
  accessibilityRole,
  ...props
}: AppImageProps) {
  const { boxStyle, pictureStyle } = resolveAppImageSurfaceStyles(imageStyle);
  return (
    <View style={[styles.box, boxStyle, { backgroundColor }, containerStyle]}>
      {source && (
        <Image
          {...props}
          // A browser's picture has its role by itself; a second one around it would hide its name.
          accessibilityRole={Platform.OS === 'web' ? undefined : accessibilityRole}
          source={source}
          transition={transition}
          contentFit={contentFit}
          contentPosition={contentPosition}
          recyclingKey={resolveAppImageRecyclingKey({ uri, source })}
          style={pictureStyle}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
