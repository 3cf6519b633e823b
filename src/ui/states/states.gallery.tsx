/*
 * Lays out the loading, failed, empty and waiting states in the gallery, with fixed props instead
 * of real queries. Each section sets the variants of a state side by side, chosen so that the
 * branches for absent texts and actions show as well. The callbacks do nothing or merely take
 * time, so pressing a button changes no data.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import Plus from 'lucide-react-native/icons/plus';
import SearchX from 'lucide-react-native/icons/search-x';
import { YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { EmptyState } from './EmptyState';
import { ErrorState } from './ErrorState';
import { LoadingState } from './LoadingState';
import { NetworkPausedState } from './NetworkPausedState';
import { PagedListFooter } from './PagedListFooter';
import { RetryNotice } from './RetryNotice';

const noop = () => {};
/**
 * Resolves after a second and never fails, which leaves time to see a retry under way.
 */
const takeASecond = () => new Promise((resolve) => setTimeout(resolve, 1000));

export const sections: GallerySection[] = [
  {
    title: 'Loading',
    // Without a message the default text appears; with null the spinner stands alone and keeps its
    // own label for screen readers.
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
    // The first has neither message nor `onRetry`: it falls back to the default text and shows
    // Back alone. Passing `onBack` keeps that button from leaving the gallery.
    render: () => (
      <YStack gap="4">
        <ErrorState onBack={noop} />
        <ErrorState message="Error loading photocards" onRetry={takeASecond} onBack={noop} />
      </YStack>
    ),
  },
  {
    title: 'Empty',
    // A filled main action beside an outlined secondary one, which also goes without a text and an
    // icon.
    render: () => (
      <YStack gap="4">
        <EmptyState
          icon={BookOpen}
          title="No binders yet"
          text="Arrange your favourite cards on pages of your own."
          action={{ label: 'Create a binder', icon: Plus, onPress: noop }}
        />
        <EmptyState
          icon={SearchX}
          title="No results"
          action={{ label: 'Reset filters', isSecondary: true, onPress: noop }}
        />
      </YStack>
    ),
  },
  {
    title: 'A part that failed',
    render: () => <RetryNotice text="The binders couldn't be loaded." onRetry={takeASecond} />,
  },
  {
    title: 'End of a paged list',
    // With all three flags off the footer draws nothing, so that case is left out.
    render: () => (
      <YStack marginHorizontal="-4">
        <PagedListFooter isLoading onRetry={noop} />
        <PagedListFooter isLoading={false} isError onRetry={takeASecond} />
        <PagedListFooter isLoading={false} isPaused onRetry={takeASecond} />
      </YStack>
    ),
  },
  {
    title: 'Waiting for the network',
    // While refreshing, the button is disabled and its icon changes.
    render: () => (
      <YStack gap="4">
        <NetworkPausedState onRetry={noop} />
        <NetworkPausedState onRetry={noop} refreshing />
      </YStack>
    ),
  },
];
