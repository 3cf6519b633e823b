/** Why the offline library is asked to bring itself up to date. */
export type OfflineSyncTrigger = 'login' | 'binder_mutation' | 'page_entry' | 'manual';

export type OfflinePreparationEnvironment = {
  isForeground: boolean;
  /** Null while unknown. */
  networkOnline: boolean | null;
  /**
   * Only the exact value 'WIFI' lets HD work begin; a missing or null type counts as no.
   */
  networkType?: string | null;
};

type Conditions = OfflinePreparationEnvironment & { isAuthenticated: boolean };

export type OfflinePreparationRequest = Conditions & { trigger: OfflineSyncTrigger; userId: string };

/**
 * The strict comparison makes an unknown connection (null) count as offline, so nothing starts
 * until one is confirmed.
 */
export const shouldRunOfflineSync = ({ isAuthenticated, isForeground, networkOnline }: Conditions): boolean =>
  isAuthenticated && isForeground && networkOnline === true;

/**
 * HD needs everything an ordinary run needs, plus the user's switch and Wi-Fi.
 */
export const shouldPrepareOfflineHd = (conditions: Conditions & { enabled: boolean }): boolean =>
  conditions.enabled && conditions.networkType === 'WIFI' && shouldRunOfflineSync(conditions);
