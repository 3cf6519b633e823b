import { useMemo } from 'react';
import { useTheme } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { PullToRefresh } from './PullToRefresh';

/**
 * The `refreshControl` of a scrolling page or list, in the colours of the theme. Hand it the `isRefreshing` of a
 * `useRefreshControl` and an operation that calls its `triggerRefresh`.
 */
export function useThemedRefreshControl(refreshing: boolean, onRefresh: () => unknown) {
  const theme = useTheme();
  const color = theme.color.val;
  const background = theme.background.val;
  return useMemo(
    () => (
      <PullToRefresh
        refreshing={refreshing}
        onRefresh={handleAsyncAction(async () => onRefresh(), 'refresh-control.refresh')}
        tintColor={color}
        colors={[color]}
        progressBackgroundColor={background}
      />
    ),
    [background, color, onRefresh, refreshing],
  );
}
