import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryNotice } from '@/ui/states/RetryNotice';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { PhysicalLocationLinks } from './PhysicalLocationLinks';
import { usePhysicalLocations } from './queries';

/**
 * Where a card lies in the collector's physical binders. Nothing when it lies in none, nor while that isn't known: most
 * cards have no place, and a spinner would shake the viewer on each swipe.
 */
export function PhysicalLocations({ photocardId }: { photocardId: string }) {
  const { t } = useAppTranslation();
  const { data: locations, isError, isPaused, refetch } = usePhysicalLocations(photocardId);

  const renderContent = () => {
    if (locations)
      return locations.length > 0 && <PhysicalLocationLinks locations={locations} photocardId={photocardId} />;
    if (isError) return <RetryNotice text={t('binder.physical.loadError')} onRetry={refetch} />;
    if (isPaused) return <RetryNotice text={t('network.offlineSpot')} onRetry={refetch} />;
    return null;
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
