import { z } from 'zod';
import { imageEditingSchema } from '../editor/imageEdit';
import { scanProposalDraftSchema } from '../form/scanProposalDraft';
import { type DropZoneItem, isPrepared, preparationError } from './dropZoneItem';

const sourceSchema = z.object({
  uri: z.string().min(1),
  fileName: z.string().nullish(),
  mimeType: z.string().nullish(),
  width: z.number().nullish(),
  height: z.number().nullish(),
  fileSize: z.number().nullish(),
});

const errorSchema = z.object({
  code: z.enum(['processing-failed', 'source-unavailable', 'cache-invalid']),
  message: z.string(),
  retryable: z.boolean(),
});

const fileUri = z.string().nullable().catch(null);
const amount = z.number().nonnegative().catch(0);

/** What a new preparation can work out again is repaired; any other fault costs the item. */
const storedItemSchema = z.object({
  id: z.string().min(1),
  source: sourceSchema.optional(),
  stagedUri: fileUri,
  cachedUri: fileUri,
  imageWidth: amount,
  imageHeight: amount,
  fileSize: amount,
  sourceFileSize: z.number().nonnegative().optional(),
  addedAt: z.string().default(''),
  // Whatever was under way, the "resizing" of older versions too, starts again.
  status: z.enum(['queued', 'ready', 'error']).catch('queued'),
  error: errorSchema.nullable().catch(null),
  editing: imageEditingSchema.optional(),
  proposalDraft: scanProposalDraftSchema.optional().catch(undefined),
  // Written by older versions.
  sourceUri: z.string().optional(),
  resizeError: z.string().optional(),
});

function migrateItem(stored: unknown): DropZoneItem[] {
  const { data } = storedItemSchema.safeParse(stored);
  if (!data) return [];
  const { sourceUri, resizeError, source = sourceUri ? { uri: sourceUri } : undefined, ...fields } = data;
  if (!source) return [];

  const item = { ...fields, source };
  if (item.status === 'error') {
    return [{ ...item, error: item.error ?? preparationError(resizeError && new Error(resizeError)) }];
  }
  return [{ ...item, status: isPrepared(item) ? 'ready' : 'queued', error: null }];
}

/** Reads the stored drop zone of any version, item by item: a broken one doesn't take the others with it. */
export function migrateDropZonePersistedState(stored: unknown): { items: DropZoneItem[] } {
  const items = (stored as { items?: unknown } | null | undefined)?.items;
  return { items: Array.isArray(items) ? items.flatMap(migrateItem) : [] };
}
