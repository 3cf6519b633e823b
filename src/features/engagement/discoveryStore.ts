import { useStore } from 'zustand';
import { persist } from 'zustand/middleware';
import { createStore } from 'zustand/vanilla';
import { createPersistOptions } from '@/core/storage/persistedStore';
import { shareAcrossWindows } from '@/core/storage/shareAcrossWindows';

interface FirstSteps {
  /** Once it has left "pending", it never changes again. */
  status: 'pending' | 'completed' | 'dismissed';
  /** Milliseconds since the epoch. */
  startedAt: number;
  /** The artists chosen at sign-up, in the order of choice. */
  artistIds: string[];
}

interface Persisted {
  /** The intro tour has been shown on this device, to anybody. */
  displayed: boolean;
  /** By user id, the accounts that were opened on this device. */
  accounts: Partial<Record<string, FirstSteps>>;
}

interface DiscoveryState extends Persisted {
  /** The new account in whose first session the app holds back its prompts. */
  quietUserId: string | null;
  /** The app has been in the background and come back. */
  firstSessionEnded: boolean;

  markDisplayed(): void;
  endFirstSession(): void;
  /** Opens the first steps of a new account. An account that has them already keeps them. */
  beginAccount(userId: string, startedAt?: number): void;
  /** Does nothing for an account without first steps. */
  setArtists(userId: string, artistIds: string[]): void;
  /** Closes the invitation to a first card. Gives whether it was open until now. */
  finishInvitation(userId: string, status: 'completed' | 'dismissed'): boolean;
}

/** What a device remembers of its collectors' first steps; filled from storage before anybody reads it. */
export const createDiscoveryStore = () =>
  createStore<DiscoveryState>()(
    persist(
      (set, get) => {
        const setAccount = (userId: string, account: FirstSteps) =>
          set(({ accounts }) => ({ accounts: { ...accounts, [userId]: account } }));

        return {
          displayed: false,
          accounts: {},
          quietUserId: null,
          firstSessionEnded: false,

          markDisplayed: () => set({ displayed: true }),
          endFirstSession: () => set({ quietUserId: null, firstSessionEnded: true }),

          beginAccount(userId, startedAt = Date.now()) {
            const { accounts, firstSessionEnded } = get();
            if (accounts[userId]) return;
            setAccount(userId, { status: 'pending', startedAt, artistIds: [] });
            set({ quietUserId: firstSessionEnded ? null : userId });
          },

          setArtists(userId, artistIds) {
            const account = get().accounts[userId];
            if (account) setAccount(userId, { ...account, artistIds });
          },

          finishInvitation(userId, status) {
            const { accounts, quietUserId } = get();
            const account = accounts[userId];
            if (account?.status !== 'pending') return false;
            setAccount(userId, { ...account, status });
            if (quietUserId === userId) set({ quietUserId: null });
            return true;
          },
        };
      },
      createPersistOptions<DiscoveryState, Persisted>('mobile-discovery-v1', {
        partialize: ({ displayed, accounts }) => ({ displayed, accounts }),
        merge: (stored, current) => {
          const { displayed, accounts } = (stored ?? {}) as Partial<Persisted>;
          return { ...current, displayed: displayed === true, accounts: { ...accounts } };
        },
      }),
    ),
  );

export const discoveryStore = createDiscoveryStore();
shareAcrossWindows(discoveryStore);

export const useDiscoveryStore = <Selected>(selector: (state: DiscoveryState) => Selected): Selected =>
  useStore(discoveryStore, selector);
