/*
 * Draws the seconds left in a round and a bar that empties with them. The remaining time is read
 * straight from the session's clock through a subscription, so the parent need not pass it down,
 * and the heading handed in as children isn't rebuilt at each tick. Near the end, text, icon and
 * bar turn to the danger colours together.
 */
import Clock from 'lucide-react-native/icons/clock';
import { type ReactNode, useSyncExternalStore } from 'react';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { ProgressFill } from '@/ui/motion/ProgressFill';
import { formatSeconds } from '../attempt';
import { TICK_MS } from '../challengeMachine';
import type { RoundClock } from '../createDailyChallengeSession';

/**
 * Inclusive: the colours change at exactly 5000 ms left, not at 5001.
 */
const URGENT_MS = 5000;

interface RoundCountdownProps {
  clock: RoundClock;
  durationMs: number;
  /** Stands beside the timer. */
  children: ReactNode;
}

/** Timer and bar. They listen to the clock themselves: its tick draws nothing else. */
export function RoundCountdown({ clock, durationMs, children }: RoundCountdownProps) {
  const theme = useTheme();
  // The snapshot is a plain number, so changes in the session that leave it equal cause no draw.
  // This subscription also counts as a listener that keeps the session running.
  const remainingMs = useSyncExternalStore(clock.subscribe, () => clock.getSnapshot().context.remainingMs);
  const isUrgent = remainingMs <= URGENT_MS;
  const ink = isUrgent ? 'dangerText' : 'color';

  // With 15,000 of 20,000 ms left, the bar's progress is 0.75.
  return (
    <YStack gap="2">
      <XStack items="center" justify="space-between" gap="3">
        {children}
        <XStack
          role="timer"
          items="center"
          gap="1-5"
          px="3"
          py="1"
          rounded={1000}
          bg={isUrgent ? 'dangerBg' : 'surfaceMuted'}
        >
          <Clock size={16} color={theme[ink].val} />
          <SizableText size="5" fontWeight="700" color={ink} minW={32} text="right">
            {`${formatSeconds(remainingMs)}s`}
          </SizableText>
        </XStack>
      </XStack>
      <View position="relative" height={8} rounded={4} overflow="hidden" bg="surfaceStrong">
        <ProgressFill progress={remainingMs / durationMs} duration={TICK_MS} color={isUrgent ? 'danger' : 'primary'} />
      </View>
    </YStack>
  );
}
