import { useMemo } from 'react';
import type { Photocard } from '@/domain/records/photocards';
import { useUserPhotocardStatusesBatch } from '@/features/collection/statuses/queries';
import { buildPhotocardGridStatusBadgesByPhotocardId } from './statusBadges';

/** The collector's statuses of these cards, as read and as badges. A failed read gives no badges. */
export function useStatusBadges(photocards: readonly Photocard[]) {
  const ids = useMemo(() => photocards.map(({ id }) => id), [photocards]);
  const statusQuantities = useUserPhotocardStatusesBatch(ids);
  const statusBadgesByPhotocardId = useMemo(
    () => buildPhotocardGridStatusBadgesByPhotocardId(statusQuantities.data),
    [statusQuantities.data],
  );
  return { statusQuantities, statusBadgesByPhotocardId };
}
