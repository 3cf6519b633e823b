import { authClient, rereadSession } from './authClient';
import { getSignedInUserId } from './authStore';
import { cancelSessionRequests } from './sessionRequests';

/**
 * Sends a request that ends the session at the service. Once it has succeeded the session ends on this device as well,
 * whether or not the service can still be asked. A failure may mean that only the answer was lost, so the session is then
 * read again. Never fails: gives the request's error, and whether the session has ended.
 */
export async function endSession(request: () => Promise<{ error: unknown }>) {
  const userId = getSignedInUserId();
  cancelSessionRequests();
  const { error } = await request().catch((cause: unknown) => ({ error: cause }));
  if (error) return { error, hasEnded: await rereadSession() };
  const { session } = authClient.$store.atoms;
  // Somebody else may have signed in since.
  if (getSignedInUserId() === userId) {
    session?.set({ ...session.get(), data: null, error: null, isPending: false, isRefetching: false });
  }
  return { error: null, hasEnded: true };
}
