/*
 * Lays out the photos of the drop zone as wrapping rows of cards.
 */
import { View, XStack } from 'tamagui';
import { DropZoneItemCard } from './DropZoneItemCard';
import { useDropZoneStore } from './dropZoneStore';

/**
 * Padding on both sides makes gaps of 10 between cards; the negative margin takes the outer 5
 * back, so the edges align with the content around.
 */
const HALF_GAP = 5;

/** Three to a row. */
export function DropZoneGrid() {
  const items = useDropZoneStore((state) => state.items);
  return (
    <XStack flexWrap="wrap" mx={-HALF_GAP}>
      {items.map((item) => (
        <View key={item.id} width="33.33%" p={HALF_GAP}>
          <DropZoneItemCard item={item} />
        </View>
      ))}
    </XStack>
  );
}
