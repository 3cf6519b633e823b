import { YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { ErrorState } from './ErrorState';
import { LoadingState } from './LoadingState';
import { NetworkPausedState } from './NetworkPausedState';

const noop = () => {};
const takeASecond = () => new Promise((resolve) => setTimeout(resolve, 1000));

export const sections: GallerySection[] = [
  {
    title: 'Loading',
    render: () => (
      <YStack gap="4">
        <LoadingState />
        <LoadingState message={null} />
        <LoadingState message="Preparing your binder" />
        <LoadingState showSkeleton />
      </YStack>
    ),
  },
  {
    title: 'Failed',
    render: () => (
      <YStack gap="4">
        <ErrorState onBack={noop} />
        <ErrorState message="Error loading photocards" onRetry={takeASecond} onBack={noop} />
      </YStack>
    ),
  },
  {
    title: 'Waiting for the network',
    render: () => (
      <YStack gap="4">
        <NetworkPausedState onRetry={noop} />
        <NetworkPausedState onRetry={noop} refreshing />
      </YStack>
    ),
  },
];
