import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { type ComponentProps, useLayoutEffect } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { ignoreSecondTap } from '@/platform/second-tap';
import { Button } from '@/ui/forms/Button';
import { BusyIcon } from './BusyIcon';
import { useRefreshControl } from './useRefreshControl';

type RetryButtonProps = Omit<ComponentProps<typeof Button>, 'onPress'> & {
  onRetry: () => unknown;
  /** Retries without a connection too. */
  allowOffline?: boolean;
};

/** A button that tries again: it looks at the network first and is busy, for a moment at least, while it does. */
export function RetryButton({ onRetry, allowOffline, disabled, icon = RefreshCw, ...props }: RetryButtonProps) {
  const { isRefreshing, triggerRefresh } = useRefreshControl(async () => onRetry(), { allowOffline });
  // It gives way to what it has brought back, which may be a button that sends something for good.
  useLayoutEffect(ignoreSecondTap, []);
  return (
    <Button
      {...props}
      icon={isRefreshing ? BusyIcon : icon}
      disabled={disabled || isRefreshing}
      aria-busy={isRefreshing || props['aria-busy']}
      onPress={handleAsyncAction(triggerRefresh, 'retry.refresh')}
    />
  );
}
