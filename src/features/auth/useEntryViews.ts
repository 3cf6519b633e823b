import { useEffect } from 'react';
import { useAuthStartupReady } from '@/core/startup/ready';
import { type AuthEntryPoint, trackAuthEntryViews } from './funnel';

/** Counts a visit to a sign-in screen once it can be seen, unless the screen before has counted it. */
export function useEntryViews(entryPoint: AuthEntryPoint, isCounted = false): void {
  const isStartupReady = useAuthStartupReady();
  useEffect(() => {
    if (isStartupReady && !isCounted) trackAuthEntryViews(entryPoint);
  }, [entryPoint, isStartupReady, isCounted]);
}
