import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { useTheme } from 'tamagui';
import type { Binder } from '@/domain/records/binders';
import { getCoverColor } from '../binders/coverColor';
import { getBinderPageLayout } from '../binders/pageModel';

// Plain views with one style sheet, like the tiles of a grid: a turn of the page draws nine more slots in passing.

const SLOT_GAP = 12;
/** How far the cover shows around a page; at the spine, with the rings, it is wider. */
const COVER_EDGE = 7;
const SPINE_EDGE = 15;
const CARD_RADIUS = 8;

export type BinderLook = ReturnType<typeof useBinderLook>;

/** The sizes and colours that all pages of a binder share, for pages within these bounds. */
export function useBinderLook(binder: Binder, maxWidth: number, maxHeight: number) {
  const { gridRows, gridCols } = binder;
  const cover = getCoverColor(binder);
  const theme = useTheme();
  const [paper, sleeve, seam] = [theme.surfaceSubtle.val, theme.surfaceMuted.val, theme.borderMuted.val];
  const [accent, muted] = [theme.primary.val, theme.textMuted.val];

  return useMemo(() => {
    const layout = getBinderPageLayout({ gap: SLOT_GAP, gridRows, gridCols, maxWidth, maxHeight });
    const page = { width: layout.pageWidth, height: layout.pageHeight, borderRadius: 12 };
    const slot = { width: layout.slotWidth, height: layout.slotHeight, borderRadius: CARD_RADIUS };
    const centered = { alignItems: 'center', justifyContent: 'center' } as const;

    const styles = StyleSheet.create({
      cover: {
        padding: COVER_EDGE,
        paddingLeft: SPINE_EDGE,
        borderRadius: 18,
        borderTopLeftRadius: 8,
        borderBottomLeftRadius: 8,
        backgroundColor: cover,
        boxShadow: '0 3px 8px rgba(0, 0, 0, 0.2)',
      },
      page: {
        ...page,
        ...centered,
        gap: SLOT_GAP,
        borderTopLeftRadius: 3,
        borderBottomLeftRadius: 3,
        borderWidth: 1,
        borderColor: seam,
        backgroundColor: paper,
      },
      rings: {
        position: 'absolute',
        top: 0,
        bottom: 0,
        left: 3,
        justifyContent: 'space-around',
        pointerEvents: 'none',
      },
      hole: { width: 9, height: 9, marginLeft: SPINE_EDGE, borderRadius: 5, backgroundColor: cover },
      ring: {
        position: 'absolute',
        top: 1.5,
        left: -SPINE_EDGE,
        width: SPINE_EDGE + 6,
        height: 6,
        borderRadius: 3,
        borderWidth: 1,
        borderColor: '#85858d',
        backgroundColor: '#dedee3',
      },
      newPage: {
        ...page,
        ...centered,
        gap: 12,
        margin: COVER_EDGE,
        borderWidth: 2,
        borderStyle: 'dashed',
        borderColor: seam,
      },
      row: { flexDirection: 'row', gap: SLOT_GAP },
      emptySlot: { ...slot, ...centered, borderWidth: 1, borderStyle: 'dashed', borderColor: seam },
      filledSlot: { ...slot, backgroundColor: sleeve },
      picture: { flex: 1, borderRadius: CARD_RADIUS },
      blankCard: { borderWidth: 1, borderColor: seam },
      // Around the card, not on it: a blue line would be lost on a blue picture.
      target: {
        position: 'absolute',
        inset: -5,
        borderRadius: CARD_RADIUS + 5,
        borderWidth: 3,
        borderColor: accent,
      },
    });
    return { styles, gridRows, gridCols, pageWidth: layout.pageWidth, iconColor: muted };
  }, [gridRows, gridCols, maxWidth, maxHeight, cover, paper, sleeve, seam, accent, muted]);
}
