/*
 * Draws a page of a binder as a cover with rings, on which the slots stand in rows. The page's
 * records are first laid out over the full grid, then each place becomes a slot view, and the flat
 * list is cut into rows at the end. The sheet takes optional children, so it also serves as a
 * blank page.
 */
import { memo, type ReactNode } from 'react';
import { View } from 'react-native';
import type { BinderPage } from '@/domain/records/binders';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { chunkByColumns } from '@/ui/layout/gridColumns';
import { buildIndexedBinderSlots } from '../binders/pageModel';
import type { BinderLook } from './binderLook';
import { BinderSlotView, type SlotActions } from './BinderSlotView';

const RINGS = ['top', 'middle', 'bottom'];

/** A sheet on the rings of its binder. */
export const BinderSheet = memo(function BinderSheet({ look, children }: { look: BinderLook; children?: ReactNode }) {
  const { styles } = look;
  return (
    <View style={styles.cover}>
      <View style={styles.page}>{children}</View>
      <View style={styles.rings}>
        {RINGS.map((ring) => (
          <View key={ring} style={styles.hole}>
            <View style={styles.ring} />
          </View>
        ))}
      </View>
    </View>
  );
});

interface BinderPageViewProps extends SlotActions {
  look: BinderLook;
  page: BinderPage;
  isEditing: boolean;
  /** The slot to outline. */
  targetSlotIndex?: number;
}

/** One page with its slots, row by row. */
export const BinderPageView = memo(function BinderPageView({ page, targetSlotIndex, ...shared }: BinderPageViewProps) {
  const { styles, gridRows, gridCols } = shared.look;
  // A binder of 3 rows and 3 columns asks for 9 places, however few cards the page holds.
  const slots = buildIndexedBinderSlots(page.slots, gridRows * gridCols).map((record, slotIndex) => {
    // A place without a record falls back to an empty object and becomes an empty slot. The key
    // below includes the card and the placeholder flag, so a slot whose card changes is mounted
    // afresh rather than updated.
    const { photocard, isPlaceholder = false } = record ?? {};
    return (
      <BinderSlotView
        key={`${slotIndex}:${photocard?.id}:${isPlaceholder}`}
        {...shared}
        pageId={page.id}
        slotIndex={slotIndex}
        photocardId={photocard?.id}
        image={resolveImageForSurface('grid', photocard?.imageVariants, photocard?.image)}
        isPlaceholder={isPlaceholder}
        isTarget={slotIndex === targetSlotIndex}
      />
    );
  });

  return (
    <BinderSheet look={shared.look}>
      {chunkByColumns(slots, gridCols).map((row, rowIndex) => (
        <View key={rowIndex} style={styles.row}>
          {row}
        </View>
      ))}
    </BinderSheet>
  );
});
