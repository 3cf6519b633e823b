import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import { shareAcrossWindows } from '@/core/storage/shareAcrossWindows';
import { randomUuid } from '@/platform/random';

/** Most forms are closed without a submission, and their ids are never asked for again. */
const MAX_KEPT = 100;

/** By photo. */
type SubmissionIds = { ids: Record<string, string> };

const store = create<SubmissionIds>()(
  persist(
    () => ({ ids: {} }),
    createPersistOptions('@vellumtrove/submission-ids', {
      merge: (stored) => ({ ids: { ...(stored as Partial<SubmissionIds> | undefined)?.ids } }),
    }),
  ),
);
shareAcrossWindows(store);

/**
 * The id under which the photo's card is created. It stays the same, after a restart too, until `forgetSubmissionId`: a
 * photo that is sent again, because an answer was lost or slow, makes no second card.
 */
export function getSubmissionId(photo: string): string {
  const { [photo]: known, ...others } = store.getState().ids;
  const id = known ?? randomUuid();
  store.setState({ ids: Object.fromEntries([...Object.entries(others).slice(1 - MAX_KEPT), [photo, id]]) });
  return id;
}

export function forgetSubmissionId(photo: string): void {
  const { [photo]: _, ...others } = store.getState().ids;
  store.setState({ ids: others });
}
