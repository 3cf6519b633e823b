import { Pressable, StyleSheet, Text } from 'react-native';
import { useTheme } from 'tamagui';
import { AppImage } from '@/ui/image/AppImage';
import { fonts } from '@/ui/theme/fonts';

interface PictureTileProps {
  uri: string | undefined;
  width: number;
  height: number;
  label: string;
  /** A name takes up to two lines; a note takes one, and is fainter. */
  name?: string;
  note?: string;
  onPress: () => void;
}

/** A card or a cover in a strip. Plain views, since every artist brings a few dozen. */
export function PictureTile({ uri, width, height, label, name, note, onPress }: PictureTileProps) {
  const theme = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      style={({ pressed }) => [styles.tile, { width }, pressed && styles.pressed]}
      onPress={onPress}
    >
      <AppImage
        uri={uri}
        backgroundColor={theme.surfaceMuted.val}
        containerStyle={[styles.picture, { width, height, borderColor: theme.borderMuted.val }]}
      />
      {name ? (
        <Text numberOfLines={2} style={[styles.caption, { color: theme.color.val }]}>
          {name}
        </Text>
      ) : null}
      {note ? (
        <Text numberOfLines={1} style={[styles.caption, styles.note, { color: theme.textMuted.val }]}>
          {note}
        </Text>
      ) : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: { gap: 4, borderRadius: 8 },
  pressed: { opacity: 0.8 },
  picture: { borderRadius: 8, borderWidth: StyleSheet.hairlineWidth },
  caption: { fontFamily: fonts.body.family, fontSize: 12, lineHeight: 16, textAlign: 'left' },
  note: { fontSize: 11 },
});
