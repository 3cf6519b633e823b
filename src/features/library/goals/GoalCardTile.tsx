/*
 * Draws a photocard as a button, with its picture above a label of one line, and reports the
 * card's id when pressed. The label is also the button's accessible name, so a text that is cut
 * off on screen can still be read out in full.
 */
import { StyleSheet } from 'react-native';
import { SizableText, useTheme } from 'tamagui';
import type { GoalCard } from '@/domain/records/goals';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';

/**
 * Only what the tile draws and reports, so a caller needs no whole goal card.
 */
export type GoalCardPicture = Pick<GoalCard, 'id' | 'image'>;

interface GoalCardTileProps {
  card: GoalCardPicture;
  label: string;
  onPress: (photocardId: string) => void;
}

/** A card's picture over what a press does with it. As wide as its parent, up to a limit. */
export function GoalCardTile({ card, label, onPress }: GoalCardTileProps) {
  const ground = useTheme().surfaceMuted.val;
  return (
    <BareButton
      aria-label={label}
      flexDirection="column"
      width="100%"
      maxW={140}
      gap="1"
      rounded={10}
      onPress={() => onPress(card.id)}
    >
      <AppImage uri={card.image} backgroundColor={ground} containerStyle={styles.picture} />
      <SizableText maxW="100%" fontSize={11} lineHeight="16px" color="textMuted" text="center" numberOfLines={1}>
        {label}
      </SizableText>
    </BareButton>
  );
}

/**
 * The height follows from the width: at the limit of 140 the picture is 210 high.
 */
const styles = StyleSheet.create({ picture: { width: '100%', aspectRatio: 2 / 3, borderRadius: 10 } });
