/*
 * Shows how many cards are chosen and lays them out in a horizontal list, where a press on a tile
 * reports its id through `onRemove`. It keeps no selection of its own: the caller's new `cards`
 * come back in and redraw the strip. The strip is equally high with and without cards.
 */
import { LegendList } from '@legendapp/list/react-native';
import Info from 'lucide-react-native/icons/info';
import { useMemo } from 'react';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { showAlert } from '@/platform/alert';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { type GoalCardPicture, GoalCardTile } from '../GoalCardTile';

const TILE_WIDTH = 80;
/**
 * Part of each item, as padding on its right, so an item is 80 + 8 = 88 wide. The list's own right
 * padding is less by as much: 8 + 8 gives the same 16 as on the left.
 */
const GAP = 8;
/**
 * Grows with the font: at a scale of 1 the strip is 120 + 22 + 8 = 150 high, at 1.5 it is 120 + 33
 * + 8 = 161.
 */
const LABEL_HEIGHT = 22;

interface GoalSelectionProps {
  /**
   * Each id may occur once, since the ids are the keys of the list.
   */
  cards: readonly GoalCardPicture[];
  onRemove: (photocardId: string) => void;
}

/** The chosen cards: their number, and a strip in which a press takes one out. */
export function GoalSelection({ cards, onRemove }: GoalSelectionProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const { fontScale } = useScreenSize();
  // Tiles in view are drawn again only when this changes; their labels count places, which a removal shifts.
  const tileInputs = useMemo(() => ({ cards, onRemove }), [cards, onRemove]);
  const explain = () =>
    showAlert({ title: t('goals.infoTitle'), message: `${t('goals.privateHint')}\n\n${t('goals.searchHint')}` });

  // The list recycles its tiles, so one that kept state of its own would carry it over to another
  // card.
  return (
    <YStack>
      <XStack items="center" justify="space-between" pl={16} pr={6}>
        <SizableText aria-live="polite" size="4" fontWeight="600">
          {t('goals.selected', { count: cards.length })}
        </SizableText>
        <HeaderIconButton
          ariaLabel={t('goals.infoTitle')}
          icon={<Info size={20} color={theme.textMuted.val} />}
          onPress={explain}
        />
      </XStack>
      {/* As high without cards: the first one must not push those below from under the finger. */}
      <View height={TILE_WIDTH * 1.5 + LABEL_HEIGHT * fontScale + GAP}>
        {cards.length === 0 ? (
          <View
            ml={16}
            width={TILE_WIDTH}
            height={TILE_WIDTH * 1.5}
            rounded={10}
            borderWidth={1}
            borderStyle="dashed"
            borderColor="borderMuted"
          />
        ) : (
          <LegendList
            horizontal
            style={{ flex: 1 }}
            contentContainerStyle={{ paddingLeft: 16, paddingRight: 16 - GAP }}
            data={cards}
            extraData={tileInputs}
            keyExtractor={({ id }) => id}
            getFixedItemSize={() => TILE_WIDTH + GAP}
            renderItem={({ item, index }) => (
              <View width={TILE_WIDTH + GAP} pr={GAP}>
                <GoalCardTile card={item} label={t('goals.removeCard', { number: index + 1 })} onPress={onRemove} />
              </View>
            )}
            recycleItems
            keyboardShouldPersistTaps="handled"
          />
        )}
      </View>
    </YStack>
  );
}
