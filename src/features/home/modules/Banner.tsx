/*
 * Draws one pressable banner in layers: a picture or the festive gradient, a black shade over it,
 * then pills and text at the foot. Its size is shared with the code around it: the height and gap
 * are exported as constants and the width as a hook, so lists and placeholders can measure the
 * same without drawing a banner.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTheme } from 'tamagui';
import { LinearGradient } from 'tamagui/linear-gradient';
import { AppImage } from '@/ui/image/AppImage';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { Badge } from '@/ui/text/Badge';
import { fonts } from '@/ui/theme/fonts';
import { FESTIVE_GRADIENT } from '../festiveGradient';

/**
 * The error card and the skeleton use this height too, so a module keeps its height as it goes
 * from one state to another.
 */
export const BANNER_HEIGHT = 180;
/**
 * The list adds this to the banner's width for its estimated item size, so the two must stay in
 * step.
 */
export const BANNER_GAP = 16;

/** Leaves room for the edge of the next one, which tells that there are more. */
export const useBannerWidth = () => Math.round(useScreenSize().width * 0.85);

interface BannerProps {
  /** Without one, it is a gradient. */
  imageUri: string | undefined;
  /** How much black lies over the picture at its top and at its bottom, from 0 to 1. */
  shade: readonly [top: number, bottom: number];
  /**
   * The texts double as React keys, so they must differ within one banner.
   */
  pills: string[];
  title: string;
  subtitle?: string | null;
  callToAction?: string | null;
  onPress: () => void;
}

/** A wide picture with a few lines of white text over its foot. */
export function Banner({ imageUri, shade, pills, title, subtitle, callToAction, onPress }: BannerProps) {
  const theme = useTheme();
  const width = useBannerWidth();
  // The order is the stacking: the absolute layers come first, so the pills and the text lie on
  // top. A shade of [0.08, 0.72] becomes "rgba(0,0,0,0.08)" at the top and "rgba(0,0,0,0.72)" at
  // the bottom, where the white text needs it.
  return (
    <Pressable
      role="button"
      style={({ pressed }) => [styles.banner, { width }, pressed && styles.pressed]}
      onPress={onPress}
    >
      {imageUri ? (
        <AppImage uri={imageUri} backgroundColor={theme.surfaceStrong.val} containerStyle={StyleSheet.absoluteFill} />
      ) : (
        <LinearGradient position="absolute" inset={0} {...FESTIVE_GRADIENT} />
      )}
      <LinearGradient position="absolute" inset={0} colors={shade.map((share) => `rgba(0,0,0,${share})`)} />
      <View style={styles.pills}>
        {pills.map((pill) => (
          <Badge key={pill} label={pill} tone="overlay" shrink={1} />
        ))}
      </View>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {subtitle ? (
        <Text numberOfLines={1} style={styles.line}>
          {subtitle}
        </Text>
      ) : null}
      {callToAction ? (
        <Text numberOfLines={1} style={[styles.line, styles.bold]}>
          {callToAction}
        </Text>
      ) : null}
    </Pressable>
  );
}

/**
 * The content is pushed to the foot by flex-end, and the hidden overflow clips the picture to the
 * rounded corners.
 */
const styles = StyleSheet.create({
  banner: { height: BANNER_HEIGHT, justifyContent: 'flex-end', padding: 14, borderRadius: 12, overflow: 'hidden' },
  pressed: { opacity: 0.95, transform: [{ scale: 0.985 }] },
  pills: { flexDirection: 'row', gap: 6, marginBottom: 6 },
  title: { fontFamily: 'InterBold', fontSize: 20, lineHeight: 26, color: 'white', textAlign: 'left' },
  line: { fontFamily: fonts.body.family, fontSize: 14, lineHeight: 20, color: 'white', textAlign: 'left' },
  bold: { fontFamily: 'InterBold' },
});
