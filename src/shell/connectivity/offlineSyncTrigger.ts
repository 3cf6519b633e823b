type SeenAccount = { isAuthenticated: boolean; userId: string | null };

/** "login" when a signed-in user has arrived who wasn't there before: the moment to prepare their offline library. */
export function deriveOfflineSyncTrigger({ current, previous }: { current: SeenAccount; previous: SeenAccount }) {
  const hasArrived = current.isAuthenticated && current.userId !== null && current.userId !== previous.userId;
  return hasArrived ? 'login' : null;
}
