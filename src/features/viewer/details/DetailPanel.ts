import { styled, YStack } from 'tamagui';

/** The quiet ground that the blocks below a card lie on. */
export const DetailPanel = styled(YStack, {
  borderRadius: '3',
  borderWidth: 1,
  borderColor: 'borderMuted',
  backgroundColor: 'surfaceSubtle',
  overflow: 'hidden',
});
