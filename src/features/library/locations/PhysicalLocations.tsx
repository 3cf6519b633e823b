import { useEffect, useState } from 'react';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { RetryNotice } from '@/ui/states/RetryNotice';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { PhysicalLocationLinks } from './PhysicalLocationLinks';
import { usePhysicalLocations } from './queries';

/** Most cards have no place: a spinner for every quick answer would shake the viewer on each swipe. */
const SPINNER_DELAY_MS = 500;

/** Where a card lies in the collector's physical binders. Nothing when it lies in none. */
export function PhysicalLocations({ photocardId }: { photocardId: string }) {
  const { t } = useAppTranslation();
  const { data: locations, isError, isPaused, refetch } = usePhysicalLocations(photocardId);

  const [awaitedCardId, setAwaitedCardId] = useState<string>();
  useEffect(() => {
    const timer = setTimeout(() => setAwaitedCardId(photocardId), SPINNER_DELAY_MS);
    return () => clearTimeout(timer);
  }, [photocardId]);

  const renderContent = () => {
    if (locations)
      return locations.length > 0 && <PhysicalLocationLinks locations={locations} photocardId={photocardId} />;
    if (isError) return <RetryNotice text={t('binder.physical.loadError')} onRetry={refetch} />;
    if (isPaused) return <RetryNotice text={t('network.offlineSpot')} onRetry={refetch} />;
    return awaitedCardId === photocardId && <AppSpinner height={44} justify="center" />;
  };

  const content = renderContent();
  if (!content) return null;
  return (
    <YStack>
      <SectionHeader title={t('binder.physical.locations')} />
      {content}
    </YStack>
  );
}
