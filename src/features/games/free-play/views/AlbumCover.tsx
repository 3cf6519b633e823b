/*
 * Draws an album picture as a rounded square of 44 points over the theme's muted surface colour.
 */
import { StyleSheet } from 'react-native';
import { useTheme } from 'tamagui';
import { AppImage } from '@/ui/image/AppImage';

export function AlbumCover({ uri }: { uri: string | null }) {
  return <AppImage uri={uri} imageStyle={styles.cover} backgroundColor={useTheme().surfaceMuted.val} />;
}

const styles = StyleSheet.create({ cover: { width: 44, height: 44, borderRadius: 8 } });
