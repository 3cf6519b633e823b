import type { SqliteTransaction } from '@/core/database/serialQueue';
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import type { StatusQuantity } from '@/domain/records/collection';
import type { ViewRow, ViewSide } from './tables';
import { getStatusViewKey, isCompleteView, progressFromRow, type SqlReader, type StoredEntry } from './views';

/** By photocard id. An empty list says that the collector has none of the card; a missing one says nothing. */
export type LocalStatusQuantities = Record<string, StatusQuantity[]>;

const STATUS_VIEW_KEYS = ALL_CARD_STATUSES.map(getStatusViewKey);

/** Whether the four status views are complete and no view has seen a later state of the collection than they have. */
export async function areStatusViewsCurrent(reader: SqlReader, accountId: string): Promise<boolean> {
  const views = await reader.getAllAsync<ViewRow & { view_key: string; revision: string }>(
    `SELECT * FROM collection_sync_views JOIN collection_sync_revisions USING (account_id, view_key)
     WHERE account_id = $accountId`,
    { $accountId: accountId },
  );
  // Revisions may outgrow what a number holds exactly.
  const revisions = views.map(({ revision }) => BigInt(revision));
  return STATUS_VIEW_KEYS.every((key) => {
    const view = views.find(({ view_key }) => view_key === key);
    if (!view || !isCompleteView(progressFromRow(view))) return false;
    return revisions.every((revision) => revision <= BigInt(view.revision));
  });
}

/** What the status views hold of the cards. */
export async function readQuantities(
  reader: SqlReader,
  accountId: string,
  photocardIds: string[],
): Promise<LocalStatusQuantities> {
  // A CROSS JOIN fixes the order of the loops: each of the few cards is looked up, and no view is walked.
  const rows = await reader.getAllAsync<StatusQuantity & { photocardId: string }>(
    `SELECT source.photocard_id AS photocardId, source.status, payload_json ->> '$.quantity' AS quantity
     FROM collection_sync_sources AS source
     CROSS JOIN collection_sync_views AS list USING (account_id)
     CROSS JOIN collection_sync_memberships AS member USING (account_id, view_key, photocard_id, status)
     WHERE account_id = $accountId AND photocard_id IN (SELECT value FROM json_each($photocardIds))
       AND view_key IN (SELECT value FROM json_each($viewKeys)) AND generation = active_generation`,
    { $accountId: accountId, $photocardIds: JSON.stringify(photocardIds), $viewKeys: JSON.stringify(STATUS_VIEW_KEYS) },
  );
  rows.sort((a, b) => ALL_CARD_STATUSES.indexOf(a.status) - ALL_CARD_STATUSES.indexOf(b.status));
  const quantities: LocalStatusQuantities = Object.fromEntries(photocardIds.map((id) => [id, []]));
  for (const { photocardId, status, quantity } of rows) {
    if (quantity > 0) quantities[photocardId]?.push({ quantity, status });
  }
  return quantities;
}

type QuantityWrite = { accountId: string; photocardId: string; status: CardStatus; quantity: number; now: number };

const OF_CARD = 'account_id = $accountId AND photocard_id = $photocardId AND status = $status';

/** Answers false, and writes nothing, when the card isn't stored under the status. */
export async function writeQuantity(
  transaction: SqliteTransaction,
  { accountId, photocardId, status, quantity, now }: QuantityWrite,
): Promise<boolean> {
  const card = { $accountId: accountId, $photocardId: photocardId, $status: status };
  const [source] = await transaction.getAllAsync<{ payload_json: string }>(
    `SELECT payload_json FROM collection_sync_sources WHERE ${OF_CARD}`,
    card,
  );
  if (!source) return false;

  if (quantity > 0) {
    const entry: StoredEntry = { ...JSON.parse(source.payload_json), quantity };
    await transaction.runAsync(
      `UPDATE collection_sync_sources SET payload_json = $payloadJson, updated_at = $updatedAt WHERE ${OF_CARD}`,
      { ...card, $payloadJson: JSON.stringify(entry), $updatedAt: now },
    );
    return true;
  }
  await transaction.runAsync(
    `UPDATE collection_sync_views AS list
     SET ${lowerTotalIfHeld('active')}, ${lowerTotalIfHeld('staging')}, updated_at = $updatedAt
     WHERE account_id = $accountId`,
    { ...card, $updatedAt: now },
  );
  await transaction.runAsync(`DELETE FROM collection_sync_memberships WHERE ${OF_CARD}`, card);
  await transaction.runAsync(`DELETE FROM collection_sync_sources WHERE ${OF_CARD}`, card);
  return true;
}

const lowerTotalIfHeld = (side: ViewSide) =>
  `${side}_total = max(0, ${side}_total - EXISTS (
     SELECT 1 FROM collection_sync_memberships
     WHERE ${OF_CARD} AND view_key = list.view_key AND generation = list.${side}_generation
   ))`;
