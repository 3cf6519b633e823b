import { ALL_CARD_STATUSES } from '@/domain/enums/photocards';
import type { StatusesByPhotocard, StatusQuantity } from '@/domain/records/collection';

/** A status that the collector holds: its quantity is above 0. */
export type PhotocardGridStatusBadge = StatusQuantity;

export type StatusBadgesByPhotocardId = ReadonlyMap<string, readonly PhotocardGridStatusBadge[]>;

function buildPhotocardGridStatusBadges(statuses: readonly StatusQuantity[]): PhotocardGridStatusBadge[] {
  return ALL_CARD_STATUSES.flatMap(
    (status) => statuses.findLast((held) => held.status === status && held.quantity > 0) ?? [],
  );
}

/** A card's badges always stand in the same order. Cards without a status are left out. */
export function buildPhotocardGridStatusBadgesByPhotocardId(
  statusesById: StatusesByPhotocard = {},
): StatusBadgesByPhotocardId {
  const badgesById = new Map<string, PhotocardGridStatusBadge[]>();
  for (const [photocardId, statuses] of Object.entries(statusesById)) {
    if (statuses?.length) badgesById.set(photocardId, buildPhotocardGridStatusBadges(statuses));
  }
  return badgesById;
}
