import type { ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { AboveKeyboard } from '@/platform/keyboard';

interface MessageScreenShellProps {
  /** A `MessageList`, which keeps its end clear of the keyboard. */
  content: ReactNode;
  /** Lines above the composer. */
  accessory?: ReactNode;
  composer: ReactNode;
  overlay?: ReactNode;
}

/** The frame of a screen of messages: the composer stays at the bottom, and above the keyboard. */
export function MessageScreenShell({ content, accessory, composer, overlay }: MessageScreenShellProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <YStack flex={1}>
      <YStack flex={1} minH={0}>
        {content}
      </YStack>
      <AboveKeyboard>
        <YStack gap="2" px={16} pt={10} pb={bottom + 12} bg="background" borderTopWidth={1} borderColor="borderMuted">
          {accessory}
          {composer}
        </YStack>
      </AboveKeyboard>
      {overlay}
    </YStack>
  );
}
