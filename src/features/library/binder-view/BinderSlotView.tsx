/*
 * Draws one slot of a page and turns gestures into the callbacks of `SlotActions`. An empty slot
 * can be pressed only while editing, to fill it. A filled one opens its card when reading; while
 * editing, a press asks for another card and a long press or the context menu asks for removal.
 * Nothing is changed here: the callbacks get the page, the slot and the card, and the parent does
 * the rest.
 */
import Plus from 'lucide-react-native/icons/plus';
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppImage } from '@/ui/image/AppImage';
import type { BinderLook } from './binderLook';

export interface SlotActions {
  onOpenCard: (photocardId: string) => void;
  /** A filled slot gets another card. */
  onFillSlot: (pageId: string, slotIndex: number, replacedId?: string) => void;
  onRemoveCard: (pageId: string, slotIndex: number, photocardId: string) => void;
}

/** Plain values instead of the card's record, so that an equal answer of the service redraws nothing. */
interface BinderSlotViewProps extends SlotActions {
  look: BinderLook;
  pageId: string;
  slotIndex: number;
  /** Left out for an empty slot. */
  photocardId?: string;
  image?: string;
  isPlaceholder: boolean;
  isTarget: boolean;
  isEditing: boolean;
}

/**
 * Just the parts of the event that are used. A missing `pointerType` counts as not being touch, so
 * the removal goes ahead.
 */
type ContextMenuEvent = { preventDefault: () => void; nativeEvent: { pointerType?: string } };

export const BinderSlotView = memo(function BinderSlotView(props: BinderSlotViewProps) {
  const { look, pageId, slotIndex, photocardId, image, isPlaceholder, isTarget, isEditing } = props;
  const { t } = useAppTranslation();
  // For an empty slot `photocardId` is undefined, so this one call serves both cases: with an id
  // it replaces that card, without one it adds.
  const fill = () => props.onFillSlot(pageId, slotIndex, photocardId);

  if (!photocardId) {
    return (
      <Pressable
        role="button"
        aria-label={t('a11y.emptySlot')}
        disabled={!isEditing}
        onPress={fill}
        style={({ pressed }) => [look.styles.emptySlot, pressed && styles.pressedSlot]}
      >
        {isEditing && <Plus size={24} color={look.iconColor} />}
      </Pressable>
    );
  }

  // Slots count from 0 in the data and from 1 in the label: index 4 is announced as slot 5.
  const label = isTarget ? t('binder.physical.targetSlot', { slot: slotIndex + 1 }) : t('a11y.photocardSlot');
  const remove = () => props.onRemoveCard(pageId, slotIndex, photocardId);
  // While reading this is `false`, and spreading it adds no props, so neither gesture is bound and
  // the browser keeps its own menu.
  const removal = isEditing && {
    onLongPress: remove,
    // The right button and the menu key. A browser sends this for a held finger too, which has had its long press.
    onContextMenu: (event: ContextMenuEvent) => {
      // Comes before the check, so that the browser's menu stays shut for a held finger too.
      event.preventDefault();
      if (event.nativeEvent.pointerType !== 'touch') remove();
    },
  };

  return (
    <Pressable
      role="button"
      aria-label={isPlaceholder ? `${label}, ${t('binder.placeholderMode')}` : label}
      accessibilityState={{ selected: isTarget }}
      delayLongPress={500}
      onPress={isEditing ? fill : () => props.onOpenCard(photocardId)}
      {...removal}
      style={({ pressed }) => [look.styles.filledSlot, !image && look.styles.blankCard, pressed && styles.pressedCard]}
    >
      <AppImage uri={image} containerStyle={[look.styles.picture, isPlaceholder && styles.faded]} />
      {isPlaceholder && (
        <View style={styles.band}>
          <Text style={styles.bandText} numberOfLines={1}>
            {t('binder.placeholderMode')}
          </Text>
        </View>
      )}
      {isTarget && <View style={look.styles.target} />}
    </Pressable>
  );
});

/**
 * Styles that are alike for all binders; sizes and colours that depend on the binder come from
 * `look.styles`.
 */
const styles = StyleSheet.create({
  pressedSlot: { opacity: 0.7 },
  pressedCard: { opacity: 0.9 },
  faded: { opacity: 0.42 },
  band: { position: 'absolute', left: 4, right: 4, bottom: 4, borderRadius: 5, backgroundColor: 'rgba(0,0,0,0.62)' },
  bandText: {
    fontFamily: 'InterBold',
    fontSize: 9,
    lineHeight: 18,
    color: 'white',
    textAlign: 'center',
    textTransform: 'uppercase',
  },
});
