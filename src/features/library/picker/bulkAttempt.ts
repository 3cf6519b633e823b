import type { BinderBulkAdd } from '../binders/mutations';

export type BinderBulkAttempt = { intent: string; operationId: string };

/** The same request again is the same attempt: its first try may have arrived, and only the answer been lost. */
export function resolveBinderBulkAttempt(
  last: BinderBulkAttempt | null,
  { binderId, startPageId, startSlotIndex, pageIds, photocardIds }: Omit<BinderBulkAdd, 'operationId'>,
  createUuid: () => string,
): BinderBulkAttempt {
  const intent = JSON.stringify([binderId, startPageId, startSlotIndex, pageIds, photocardIds]);
  return last?.intent === intent ? last : { intent, operationId: createUuid() };
}
