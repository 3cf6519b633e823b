import { styled, YStack } from 'tamagui';

/** The quiet box around figures and notes. */
export const Panel = styled(YStack, {
  padding: '3',
  borderRadius: '3',
  borderWidth: 1,
  borderColor: 'borderMuted',
  backgroundColor: 'surfaceSubtle',
});
