import { z } from 'zod';
import { maxLength, requiredText, textUpTo, uuidList } from './fields';
import { createToPatch } from './updateForm';

/** The most photocards that go into a binder in one step. */
export const MAX_BINDER_BULK_SELECTION = 100;

/** Pages hold nine cards or four. */
function isSupportedBinderFormat(rows: number, columns: number): boolean {
  return rows === columns && (rows === 3 || rows === 2);
}

const binderForm = z.object({
  name: requiredText(64, 'Name'),
  artistId: z.uuid().optional(),
  coverImage: textUpTo(255, 'Cover image').optional(),
  coverColor: z
    .string()
    .check(maxLength(7))
    .regex(/^#[0-9a-f]{6}$/i)
    .default('#000000'),
  gridRows: z.int().min(1).max(5).default(3),
  gridCols: z.int().min(1).max(4).default(3),
  isPhysical: z.boolean().optional(),
  isPublic: z.int().min(0).max(1).default(1),
});

export const createBinderSchema = binderForm.refine(
  ({ gridRows, gridCols }) => isSupportedBinderFormat(gridRows, gridCols),
  { path: ['gridRows'], error: 'Unsupported binder format' },
);

/** The grid is fixed when a binder is made: a smaller one would have no place for some of its cards. */
export const updateBinderSettingsSchema = createToPatch(
  binderForm.pick({ name: true, coverColor: true, isPhysical: true }),
).strict();

export const updateBinderPageSchema = z.object({
  /** Null for a page without a name. */
  name: textUpTo(30, 'Page name').nullable(),
});

const pageIds = z.array(z.uuid()).min(1);

export const reorderBinderPagesSchema = z.object({ pageIds });

export const updateBinderSlotSchema = z.object({
  /** Null empties the slot. */
  photocardId: z.uuid().nullable(),
  isPlaceholder: z.boolean().default(false),
});

export const addBinderPhotocardsSchema = z.object({
  photocardIds: uuidList(MAX_BINDER_BULK_SELECTION).min(1),
  startPageId: z.uuid(),
  startSlotIndex: z.int().min(0),
  /** Names the attempt. A retry repeats it, so that no card is added twice. */
  operationId: z.uuid(),
  pageIds: pageIds.optional(),
});
