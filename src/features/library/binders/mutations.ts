/*
 * Holds the hooks that change a binder, its pages or its slots on the service. Each one hands a
 * `request` to `useBinderMutation`, which runs it and then has the cached binders read again.
 * Renaming a page, reordering pages and changing a slot also pass an `optimistic` change, which
 * lies over the shown binder while the request is under way. The others count as done only after
 * the binders on screen have been read again.
 */
import type { z } from 'zod';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import type { Binder, BinderBulkAddResult, BinderPage } from '@/domain/records/binders';
import type { addBinderPhotocardsSchema, createBinderSchema } from '@/domain/schemas/binder';
import { changeSlot } from './changeSlot';
import {
  type PageNameChange,
  pageNameChange,
  type PageOrderChange,
  pageOrderChange,
  slotChange,
} from './optimisticChanges';
import { useBinderMutation } from './useBinderMutation';

export type BinderSettings = Partial<Pick<Binder, 'name' | 'coverColor' | 'isPhysical'>>;

type BinderBulkAdd = { binderId: string } & z.input<typeof addBinderPhotocardsSchema>;

const binderPath = (binderId: string) => `/binders/${pathSegment(binderId)}`;
const pagePath = (pageId: string) => `/binders/pages/${pathSegment(pageId)}`;

export function useCreateBinder() {
  const { post } = useRetryableClient();
  return useBinderMutation({
    request: async (binder: z.input<typeof createBinderSchema>) => {
      const { data } = await post<Binder>('/binders', binder);
      return data;
    },
  });
}

export const useUpdateBinder = () =>
  useBinderMutation({
    // The id goes into the path and the rest becomes the body, so a setting that the caller leaves
    // out is not sent.
    request: ({ binderId, ...settings }: { binderId: string } & BinderSettings) =>
      apiClient.put(binderPath(binderId), settings),
  });

export const useDeleteBinder = () =>
  useBinderMutation({
    // The change is the bare id, so `getDeletedBinderId` can hand it back as it is.
    // `useBinderMutation` uses it to keep the deleted binder's detail query out of the refetch
    // that follows.
    request: (binderId: string) => apiClient.delete(binderPath(binderId)),
    getDeletedBinderId: (binderId) => binderId,
  });

/** Adds an empty page at the end of a binder that has `pageCount` by now. */
export function useCreateBinderPage(pageCount: number) {
  const { post } = useRetryableClient(pageCount);
  return useBinderMutation({
    request: async (binderId: string) => {
      const { data } = await post<BinderPage>(`${binderPath(binderId)}/pages`);
      return data;
    },
  });
}

/** Renames a page; shows at once. */
export const useUpdateBinderPage = () =>
  useBinderMutation({
    // A null `name` is sent as null, not left out of the body.
    request: ({ pageId, name }: PageNameChange) => apiClient.put(pagePath(pageId), { name }),
    optimistic: pageNameChange,
  });

/** Shows at once. */
export const useReorderBinderPages = () =>
  useBinderMutation({
    request: ({ binderId, pageIds }: PageOrderChange) =>
      apiClient.put(`${binderPath(binderId)}/pages/order`, { pageIds }),
    optimistic: pageOrderChange,
  });

/**
 * Needs no binder id, as the path names the page alone. Without an `optimistic` change the page
 * stays on screen until the binders have been read again.
 */
export const useDeleteBinderPage = () =>
  useBinderMutation({ request: (pageId: string) => apiClient.delete(pagePath(pageId)) });

/** Fills or empties a slot; shows at once. `getSlotErrorKey` tells why it has failed. */
export const useUpdateBinderSlot = () => useBinderMutation({ request: changeSlot, optimistic: slotChange });

/** Fills the free slots from a start slot on. A repeat with the same `operationId` adds nothing. */
export const useAddBinderPhotocards = () =>
  useBinderMutation({
    // Everything but the binder id is the body. The result reaches the caller of `mutateAsync`
    // only after the new slots have been read.
    request: async ({ binderId, ...body }: BinderBulkAdd) => {
      const { data } = await apiClient.post<BinderBulkAddResult>(`${binderPath(binderId)}/slots/bulk`, body);
      return data;
    },
  });
