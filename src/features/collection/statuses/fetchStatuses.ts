import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import type { StatusesByPhotocard, StatusQuantity, UserPhotocardStatuses } from '@/domain/records/collection';
import { markLocalCollectionStale, readLocalStatusQuantities } from './localCollection';
import { getUserPhotocardQuantity, toUserPhotocardStatuses } from './quantities';

/** By photocard id. A card without a status has an empty list. */
export type StatusMap = Record<string, StatusQuantity[]>;

/** As many ids as the service takes in one request. */
const BATCH_SIZE = 200;

/** Without repeats. When the list grows at its end, the full chunks stay as they were. */
export function buildUserPhotocardStatusBatchChunks(photocardIds: readonly string[], size = BATCH_SIZE): string[][] {
  const ids = [...new Set(photocardIds)];
  return Array.from({ length: Math.ceil(ids.length / size) }, (_, index) =>
    ids.slice(index * size, (index + 1) * size),
  );
}

async function askService(photocardId: string): Promise<UserPhotocardStatuses> {
  const { data } = await apiClient.get<UserPhotocardStatuses>(`/user-photocards/${pathSegment(photocardId)}/statuses`);
  return data;
}

/** Asks the service only when the device has no answer. */
export async function fetchStatuses(userId: string, photocardId: string): Promise<UserPhotocardStatuses> {
  const local = (await readLocalStatusQuantities(userId, [photocardId]))[photocardId];
  return local ? toUserPhotocardStatuses(photocardId, local) : askService(photocardId);
}

/** Asks the service in any case. A device that has another answer is trusted again after its next sync. */
export async function fetchCurrentStatuses(userId: string, photocardId: string): Promise<UserPhotocardStatuses> {
  const current = await askService(photocardId);
  const local = (await readLocalStatusQuantities(userId, [photocardId]))[photocardId];
  const known = local && toUserPhotocardStatuses(photocardId, local).quantities;
  const isOld = (status: CardStatus) => known?.[status] !== getUserPhotocardQuantity(current.quantities, status);
  if (known && ALL_CARD_STATUSES.some(isOld)) markLocalCollectionStale(userId);
  return current;
}

/** Asks the service only about the cards for which the device has no answer. */
export async function fetchStatusMap(userId: string, photocardIds: string[]): Promise<StatusMap> {
  const local = await readLocalStatusQuantities(userId, photocardIds);
  const missing = photocardIds.filter((id) => !local[id]);
  if (missing.length === 0) return local;
  const body = { photocardIds: missing };
  const options = { isReading: true };
  const { data } = await apiClient.post<StatusesByPhotocard>('/user-photocards/statuses/batch', body, options);
  return { ...local, ...Object.fromEntries(missing.map((id) => [id, data[id] ?? []])) };
}
