import { IsRestoringProvider, QueryClientProvider } from '@tanstack/react-query';
import { persistQueryClientRestore, persistQueryClientSubscribe } from '@tanstack/react-query-persist-client';
import { createContext, Fragment, type ReactNode, useContext, useEffect, useState } from 'react';
import { subscribeOfflineImageChanges } from '@/core/offline/imageChanges';
import { useSignedInUserId } from '@/core/session/authStore';
import { type AccountQueryClient, createAccountQueryClient } from './accountClient';

type Account = AccountQueryClient & { userId: string | undefined };

const createAccount = (userId: string | undefined): Account => ({ userId, ...createAccountQueryClient(userId) });

/** Restores the account's snapshot, then keeps it up to date. The returned function ends that and empties the cache. */
function openAccountCache({ queryClient, persistOptions }: Account, onRestored: () => void): () => void {
  const options = { ...persistOptions, queryClient };
  let isOpen = true;
  let stopStoring: (() => void) | undefined;
  const start = () => {
    if (!isOpen) return;
    // It is written with a delay, and so may be from before the last change, however new it looks.
    void queryClient.invalidateQueries({ refetchType: 'none' });
    stopStoring = persistQueryClientSubscribe(options);
    onRestored();
  };
  // A snapshot that can't be read has been discarded by now: the cache starts empty.
  persistQueryClientRestore(options).then(start, start);
  return () => {
    isOpen = false;
    stopStoring?.(); // first, or the emptied cache would replace the snapshot
    queryClient.clear();
  };
}

const AccountKeyContext = createContext('guest');

/**
 * Gives the signed-in user, or the guests, a query cache of their own. When the account changes the cache is swapped
 * without mounting the app anew, so whatever runs queries must stand in an `AccountScope` or behind the sign-in guard.
 */
export function AccountQueryProvider({ children }: { children: ReactNode }) {
  const userId = useSignedInUserId();
  const [account, setAccount] = useState(() => createAccount(userId));
  const [restoredAccount, setRestoredAccount] = useState<Account>();
  // Set while rendering, so that no frame shows one account's data to another.
  if (account.userId !== userId) setAccount(createAccount(userId));

  useEffect(() => openAccountCache(account, () => setRestoredAccount(account)), [account]);

  useEffect(
    () =>
      subscribeOfflineImageChanges((changedUserId) => {
        if (changedUserId === account.userId) {
          void account.queryClient.invalidateQueries({ queryKey: ['offline-library'] });
        }
      }),
    [account],
  );

  return (
    <QueryClientProvider client={account.queryClient}>
      <IsRestoringProvider value={restoredAccount !== account}>
        <AccountKeyContext value={userId === undefined ? 'guest' : `user:${userId}`}>{children}</AccountKeyContext>
      </IsRestoringProvider>
    </QueryClientProvider>
  );
}

/** Starts its children anew for each account: a mounted query keeps the cache that it was born with. */
export function AccountScope({ children }: { children: ReactNode }) {
  return <Fragment key={useContext(AccountKeyContext)}>{children}</Fragment>;
}
