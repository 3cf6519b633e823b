import { authClient } from './authClient';

/** For a session that the service has ended already: the guest screens take over, whether or not it can be asked. */
export function endSessionOnDevice(): void {
  const { session } = authClient.$store.atoms;
  session?.set({ ...session.get(), data: null, error: null, isPending: false, isRefetching: false });
}
