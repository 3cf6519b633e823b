import { styled, YStack } from 'tamagui';

/** A quiet, bordered panel around things that belong together. It brings no padding. */
export const Card = styled(YStack, {
  borderRadius: 12,
  borderWidth: 1,
  borderColor: 'borderMuted',
  backgroundColor: 'surfaceSubtle',
});
