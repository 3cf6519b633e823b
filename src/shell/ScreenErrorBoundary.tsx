import type { ErrorBoundaryProps } from 'expo-router';
import { useEffect } from 'react';
import { YStack } from 'tamagui';
import { captureMobileException } from '@/core/errors/capture';
import { ErrorState } from '@/ui/states/ErrorState';

/** Takes the place of a screen that threw while it was drawn. Its header and the pages behind it go on working. */
export function ScreenErrorBoundary({ error, retry }: ErrorBoundaryProps) {
  useEffect(() => captureMobileException(error, { operation: 'screen.render' }), [error]);

  return (
    <YStack testID="screen-crash" flex={1} backgroundColor="background">
      <ErrorState onRetry={retry} allowOffline />
    </YStack>
  );
}
