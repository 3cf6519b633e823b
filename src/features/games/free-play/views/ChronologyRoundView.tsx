/*
 * Lets the player arrange a round's items with up and down buttons and hands the ids to
 * `onAnswer`. The working order is local state; rows are looked up from the given answer if that
 * is a list, and otherwise from this state. Rows are keyed by item and placed by index, so a move
 * only changes indexes and each affected row slides to its new place.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { SizableText, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { choiceCountForGameDifficulty } from '@/domain/games/difficulty';
import type { ChronologyRound, GameOption } from '@/domain/records/games';
import { Button } from '@/ui/forms/Button';
import { StepButton } from '@/ui/forms/StepButton';
import { EASE_OUT } from '@/ui/motion/constants';
import { Heading } from '@/ui/text/Heading';
import { type Verdict, verdictLooks } from '../../verdictLooks';
import { AlbumCover } from './AlbumCover';
import type { RoundViewProps } from './roundView';

const ROW_HEIGHT = 66;
/**
 * The row and a gap of 8, so 74: the row at index 2 sits at 148.
 */
const ROW_STEP = ROW_HEIGHT + 8;
const SLIDE_MS = 150;

/** It holds the order being worked on: give each round its own `key`. */
export function ChronologyRoundView(props: RoundViewProps<ChronologyRound>) {
  const { round, difficulty, difficultyConfig, given, disabled, onAnswer } = props;
  const { t } = useAppTranslation();
  const items = round.items.slice(0, choiceCountForGameDifficulty(difficulty, difficultyConfig));
  const [order, setOrder] = useState(() => items.map(({ id }) => id));
  // The verdict may be on an earlier order, or on one that was given before a restart.
  const shown = Array.isArray(given?.answer) ? given.answer : order;
  // An id that has no item in this round yields an empty list and drops out, instead of leaving a
  // hole in the rows.
  const rows = shown.flatMap((id) => items.find((item) => item.id === id) ?? []);

  // Taking the id out first makes `to` its final index: in [a, b, c], moving a to 1 leaves [b, c]
  // and gives [b, a, c]. The step buttons are disabled at both ends, so `to` stays within the
  // list.
  function move(id: string, to: number) {
    const others = order.filter((other) => other !== id);
    setOrder([...others.slice(0, to), id, ...others.slice(to)]);
  }

  return (
    <YStack gap="2">
      <Heading level={2} fontSize="5" text="center" py="4">
        {t('games.chronology.prompt')}
      </Heading>
      <View role="list" position="relative" height={rows.length * ROW_STEP}>
        {rows.map((item, index) => (
          <SlidingRow key={item.id} index={index}>
            <Release item={item} position={index + 1} verdict={given?.verdict}>
              <StepButton
                icon={ChevronUp}
                label={t('games.moveUp', { name: item.label })}
                disabled={disabled || index === 0}
                onPress={() => move(item.id, index - 1)}
              />
              <StepButton
                icon={ChevronDown}
                label={t('games.moveDown', { name: item.label })}
                disabled={disabled || index === rows.length - 1}
                onPress={() => move(item.id, index + 1)}
              />
            </Release>
          </SlidingRow>
        ))}
      </View>
      <Button theme="active" size="lg" disabled={disabled} onPress={() => onAnswer(order)}>
        {t('games.submitOrder')}
      </Button>
    </YStack>
  );
}

function SlidingRow({ index, children }: { index: number; children: ReactNode }) {
  // The style is worked out anew when the index changes; going from 0 to 1 slides the row from 0
  // to 74.
  const place = useAnimatedStyle(
    () => ({ transform: [{ translateY: withTiming(index * ROW_STEP, { duration: SLIDE_MS, easing: EASE_OUT }) }] }),
    [index],
  );
  return (
    <Animated.View role="listitem" style={[styles.row, place]}>
      {children}
    </Animated.View>
  );
}

interface ReleaseProps {
  item: GameOption;
  /**
   * Counted from 1, unlike the index of the row.
   */
  position: number;
  /**
   * Undefined until an answer is given; the border is then the muted one.
   */
  verdict: Verdict | undefined;
  children: ReactNode;
}

/**
 * Its height has to stay `ROW_HEIGHT`, because the list places rows by calculation and doesn't
 * measure them. Two label lines of 18px fit within it.
 */
function Release({ item, position, verdict, children }: ReleaseProps) {
  return (
    <XStack
      height={ROW_HEIGHT}
      items="center"
      gap="2"
      px="2"
      rounded="3"
      borderWidth={1}
      borderColor={verdict ? verdictLooks[verdict].line : 'borderMuted'}
      bg="surfaceSubtle"
    >
      <View width={22} height={22} rounded={11} items="center" justify="center" bg="surfaceStrong">
        <SizableText size="2" fontWeight="700">
          {position}
        </SizableText>
      </View>
      <AlbumCover uri={item.image} />
      <SizableText flex={1} size="3" lineHeight="18px" fontWeight="700" numberOfLines={2}>
        {item.label}
      </SizableText>
      <XStack gap="1">{children}</XStack>
    </XStack>
  );
}

/**
 * Every row starts at the top and only its translation sets it apart. Absolute rows give their
 * parent no height, which is why the list sets its own: four rows make 296.
 */
const styles = StyleSheet.create({ row: { position: 'absolute', top: 0, left: 0, right: 0 } });
