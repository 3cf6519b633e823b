/*
 * Guards a binder screen that was opened through a link to one slot. A query checks the target,
 * and its answer decides between the children, a page with the card's present places, and the
 * loading, offline and error states. The first positive check sets a latch that lasts as long as
 * the component is mounted. After that, later results only change the argument given to the
 * children and a notice above them.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query';
import { Stack } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useAuthStore } from '@/core/session/authStore';
import type { PhysicalLocation } from '@/domain/records/binders';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { RetryNotice } from '@/ui/states/RetryNotice';
import type { FoundBinderTarget, PhysicalBinderTarget } from './destination';
import { PhysicalLocationLinks } from './PhysicalLocationLinks';
import { physicalBinderDestinationOptions } from './queries';

interface PhysicalBinderDestinationProps {
  target: PhysicalBinderTarget;
  /**
   * Called without a target when a later check no longer finds the card, so the content must be
   * able to draw itself without one.
   */
  children: (target?: FoundBinderTarget) => ReactNode;
}

/**
 * Shows its content only once it is sure that the slot holds the card. From then on the content stays, for a page in it may
 * be edited: a later check that finds the card gone only takes the target away.
 */
export function PhysicalBinderDestination({ target, children }: PhysicalBinderDestinationProps) {
  const { t } = useAppTranslation();
  const userId = useAuthStore((state) => state.user?.id ?? null);
  const options = physicalBinderDestinationOptions(userId, target, useQueryClient());
  const { data: destination, isError, isPaused, refetch } = useQuery(options);

  // Undefined while nothing has loaded as well as for a changed slot. The branches below tell the
  // two apart by `destination`.
  const found = destination?.status === 'found' ? destination.target : undefined;
  const [isOpen, setIsOpen] = useState(false);
  // Set during render, so that React renders again at once instead of after an effect. The test of
  // `isOpen` keeps this from looping, and nothing sets it back to false.
  if (found && !isOpen) setIsOpen(true);

  // After found and then changed, `found` is undefined but `isOpen` is true: the children stay
  // mounted and lose only their target.
  if (found || isOpen) {
    return (
      <>
        {isError ? (
          <YStack px={16} pt="2">
            <RetryNotice text={t('binder.physical.loadError')} onRetry={refetch} />
          </YStack>
        ) : null}
        {children(found)}
      </>
    );
  }
  // Without any answer, a paused fetch is waiting for the network, so it gets the offline text
  // before error and loading are considered.
  if (!destination) {
    if (isPaused) return <ErrorState message={t('network.offlineSpot')} onRetry={refetch} />;
    return isError ? <ErrorState message={t('binder.physical.loadError')} onRetry={refetch} /> : <LoadingState />;
  }
  // Reached only with a changed destination and content that never opened, so no edit can be lost
  // by showing another page here.
  return <ChangedLocation locations={destination.locations} photocardId={target.photocardId} />;
}

function ChangedLocation(props: { locations: PhysicalLocation[]; photocardId: string }) {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView>
      <Stack.Screen options={{ title: t('binder.physical.locations') }} />
      <YStack gap="4" p={16} pb={getBottomSafeAreaPadding({ bottomInset: bottom })}>
        <SizableText role="alert" p="3" rounded="3" bg="warningBg" color="warningText" fontWeight="600">
          {t('binder.physical.changed')}
        </SizableText>
        <PhysicalLocationLinks {...props} />
      </YStack>
    </ScrollView>
  );
}
