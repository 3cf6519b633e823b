/*
 * A muted, rounded column that pads and spaces its children.
 */
import { styled, YStack } from 'tamagui';

export const MatchesBox = styled(YStack, { gap: '2', p: '3', rounded: 12, bg: 'surfaceMuted' });
