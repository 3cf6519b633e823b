import { type ImageStyle, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

const boxProperties = new Set([
  'width',
  'height',
  'minWidth',
  'minHeight',
  'maxWidth',
  'maxHeight',
  'aspectRatio',
  'borderRadius',
  'borderTopLeftRadius',
  'borderTopRightRadius',
  'borderBottomLeftRadius',
  'borderBottomRightRadius',
]);

/** Splits a picture's style: size and corners go to the clipping box, the picture fills it with all the rest. */
export function resolveAppImageSurfaceStyles(style: StyleProp<ImageStyle>): {
  boxStyle: ViewStyle;
  pictureStyle: ImageStyle;
} {
  const entries = Object.entries(StyleSheet.flatten(style) ?? {});
  return {
    boxStyle: Object.fromEntries(entries.filter(([name]) => boxProperties.has(name))),
    pictureStyle: {
      width: '100%',
      height: '100%',
      ...Object.fromEntries(entries.filter(([name]) => !boxProperties.has(name))),
    },
  };
}
