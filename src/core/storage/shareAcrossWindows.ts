import { windows } from '@/platform/windows';

type PersistedStore = { persist: { getOptions(): { name?: string }; rehydrate(): Promise<void> | void } };

/**
 * Takes over at once what another window of the browser writes. Needed by every store that is changed piece by piece: it
 * is always written whole, and would drop from storage what the others have added.
 */
export function shareAcrossWindows({ persist }: PersistedStore): void {
  windows.onStoredElsewhere((key) => {
    if (key === persist.getOptions().name) void persist.rehydrate();
  });
}
