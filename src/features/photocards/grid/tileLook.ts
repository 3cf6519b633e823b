import { createContext, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { fonts } from '@/ui/theme/fonts';
import { CAPTION_GAP, CAPTION_LINE, CARD_RATIO, TILE_PADDING } from './layout';

// Tiles are plain views with one style sheet, unlike the rest of the app: a fling draws two hundred of them a
// second, and the kit's components resolve theme and styles anew on every draw.

const CARD_RADIUS = 10;

type TileColors = Record<'text' | 'muted' | 'ground' | 'border' | 'accent', string>;

function createTileStyles(columns: number, colors: TileColors) {
  const card = { aspectRatio: CARD_RATIO, borderRadius: CARD_RADIUS };
  const line = { fontFamily: fonts.body.family, fontSize: 11, lineHeight: CAPTION_LINE };
  // Android draws a custom font in one weight only, so bold text names the bold file.
  const name = { ...line, fontFamily: 'InterBold', color: colors.text };
  return StyleSheet.create({
    cell: { width: `${100 / columns}%` },
    tile: { padding: TILE_PADDING, borderRadius: CARD_RADIUS + TILE_PADDING },
    picture: { ...card, marginBottom: CAPTION_GAP, backgroundColor: colors.ground },
    placeholder: { ...card, backgroundColor: colors.ground, borderWidth: 1, borderColor: colors.border },
    selection: {
      ...card,
      position: 'absolute',
      top: TILE_PADDING,
      left: TILE_PADDING,
      right: TILE_PADDING,
      alignItems: 'flex-end',
      padding: 3,
      borderWidth: 3,
      borderColor: colors.accent,
    },
    selectionMark: { padding: 4, borderRadius: 12, backgroundColor: colors.accent },
    name,
    names: { flexDirection: 'row' },
    // Of a line that is too long, only the group is cut: collectors look for the member.
    group: { ...name, flexShrink: 1 },
    member: { ...name, flexShrink: 0, maxWidth: '100%' },
    label: { ...line, color: colors.text },
    album: { ...line, color: colors.muted },
  });
}

/** What the tiles of a row share, so that none of them has to ask for the theme or the language. */
export function useTileLook(columns: number) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const [text, muted, ground] = [theme.color.val, theme.textMuted.val, theme.surfaceMuted.val];
  const [border, accent, onAccent] = [theme.surfaceStrong.val, theme.primary.val, theme.primaryText.val];
  return useMemo(
    () => ({ styles: createTileStyles(columns, { text, muted, ground, border, accent }), onAccent, t }),
    [columns, text, muted, ground, border, accent, onAccent, t],
  );
}

export const TileLookContext = createContext<ReturnType<typeof useTileLook> | null>(null);
