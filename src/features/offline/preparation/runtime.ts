/** Why the offline library is asked to bring itself up to date. */
export type OfflineSyncTrigger = 'login' | 'binder_mutation' | 'page_entry' | 'manual';

export type OfflinePreparationRequest = {
  trigger: OfflineSyncTrigger;
  userId: string;
  isAuthenticated: boolean;
  isForeground: boolean;
  /** Null while unknown. */
  networkOnline: boolean | null;
  networkType?: string | null;
};

export type OfflineSyncResult = { status: 'completed' | 'skipped'; trigger: OfflineSyncTrigger };

/** Asks for a user's offline library to be brought up to date. No library is kept yet, so every request is skipped. */
export async function requestOfflineLibrarySync({ trigger }: OfflinePreparationRequest): Promise<OfflineSyncResult> {
  return { status: 'skipped', trigger };
}

/** The same for the signed-in user, asked by a screen that shows the library. No library is kept yet, so it does nothing. */
export async function prepareOfflineLibraryFromPage(_trigger: OfflineSyncTrigger = 'page_entry'): Promise<void> {}
