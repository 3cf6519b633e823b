import { StyleSheet } from 'react-native';
import { useTheme } from 'tamagui';

const CORNER = 16;
const TAIL_CORNER = 4;

// Plain views and texts: the kit's would double the script time of a long scroll.
export const bubbleStyles = StyleSheet.create({
  bubble: { maxWidth: '82%', minWidth: 84, gap: 2, paddingHorizontal: 12, paddingVertical: 8, borderRadius: CORNER },
  mine: { alignSelf: 'flex-end', borderBottomRightRadius: TAIL_CORNER },
  theirs: { alignSelf: 'flex-start', borderBottomLeftRadius: TAIL_CORNER },
  pressed: { opacity: 0.7 },
  text: { fontFamily: 'Inter', fontSize: 15, lineHeight: 21 },
  bold: { fontFamily: 'InterBold', fontSize: 14, lineHeight: 20 },
  small: { fontFamily: 'Inter', fontSize: 12, lineHeight: 16 },
});

/** The frame and the inks of one's own bubble, or of the other side's. */
export function useBubbleLook(isMe: boolean) {
  const theme = useTheme();
  const backgroundColor = isMe ? theme.primary.val : theme.surfaceStrong.val;
  return {
    frame: [bubbleStyles.bubble, isMe ? bubbleStyles.mine : bubbleStyles.theirs, { backgroundColor }],
    ink: { color: isMe ? theme.primaryText.val : theme.color.val },
    quietInk: { color: isMe ? theme.primaryText.val : theme.textMuted.val },
  };
}
