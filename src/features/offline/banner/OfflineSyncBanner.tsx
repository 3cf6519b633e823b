/** Tells how far the offline copy has come. The app keeps none yet, so it draws nothing. */
export function OfflineSyncBanner(_props: { isOffline: boolean; enabled?: boolean }) {
  return null;
}
