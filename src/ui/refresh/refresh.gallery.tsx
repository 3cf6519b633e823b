/*
 * Shows both ways to refresh: a list that is pulled down and buttons that retry. Both run on the
 * same one-second wait instead of a real request. In the list, `useRefreshControl` runs the action
 * and its busy state feeds the themed control.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { useCallback, useState } from 'react';
import { ScrollView } from 'react-native';
import { SizableText, YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { RetryButton } from './RetryButton';
import { useRefreshControl } from './useRefreshControl';
import { useThemedRefreshControl } from './useThemedRefreshControl';

/**
 * Longer than the minimum of 450 ms, so the spinner's time comes from the action itself.
 */
const takeASecond = () => new Promise((resolve) => setTimeout(resolve, 1000));

function RefreshingList() {
  const [count, setCount] = useState(0);
  const { isRefreshing, triggerRefresh } = useRefreshControl(async () => {
    await takeASecond();
    // Counts from the current value, since a second has passed since this closure was made.
    setCount((current) => current + 1);
  });
  // The wrapper calls `triggerRefresh` without arguments, whatever the control hands to its
  // callback.
  const refreshControl = useThemedRefreshControl(
    isRefreshing,
    useCallback(() => triggerRefresh(), [triggerRefresh]),
  );
  return (
    <YStack height={220} rounded="4" borderWidth={1} borderColor="borderMuted" overflow="hidden">
      <ScrollView refreshControl={refreshControl} contentContainerStyle={{ padding: 16, gap: 12 }}>
        <SizableText>Refreshed {count} times</SizableText>
        {Array.from({ length: 12 }, (_, row) => (
          <SizableText key={row} color="textMuted">
            Row {row + 1}
          </SizableText>
        ))}
      </ScrollView>
    </YStack>
  );
}

export const sections: GallerySection[] = [
  { title: 'Pull to refresh', render: () => <RefreshingList /> },
  {
    title: 'Retry button',
    // The default icon, a themed button and a disabled one.
    render: () => (
      <YStack gap="3">
        <RetryButton onRetry={takeASecond}>Retry</RetryButton>
        <RetryButton theme="active" icon={RefreshCw} onRetry={takeASecond}>
          Retry
        </RetryButton>
        <RetryButton disabled icon={RefreshCw} onRetry={takeASecond}>
          Retry
        </RetryButton>
      </YStack>
    ),
  },
];
