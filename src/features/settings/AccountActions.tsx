/*
 * Offers the two ways out of an account and runs one at a time through a shared guard. Each press
 * first asks for the state of the network, then ends the session with the matching call, and the
 * outcome tells both whether the session is gone and what went wrong. Data on the device is
 * removed only after a deletion that ended the session.
 */
import LogOut from 'lucide-react-native/icons/log-out';
import { useState } from 'react';
import { useTheme, YStack } from 'tamagui';
import { captureMobileException } from '@/core/errors/capture';
import { isLikelyNetworkError } from '@/core/errors/connectivity';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { deleteQuerySnapshot } from '@/core/query/accountClient';
import { authClient } from '@/core/session/authClient';
import { endSession } from '@/core/session/endSession';
import { showAlert } from '@/platform/alert';
import { useConfirm } from '@/ui/alert/useConfirm';
import { Button } from '@/ui/forms/Button';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { clearLibraryOnDevice } from './account/clearLibraryOnDevice';

/**
 * Taken from endSession itself, so that fail follows any change in what it returns.
 */
type Outcome = Awaited<ReturnType<typeof endSession>>;

/**
 * Logging out and deleting the account. Neither leads anywhere by itself: once the session is gone, the guest screens
 * take over. A failure is said, since silence would read as done.
 */
export function AccountActions({ userId }: { userId: string }) {
  const { t } = useAppTranslation();
  const confirm = useConfirm();
  const danger = useTheme().danger?.val;
  const { refreshNetworkState } = useNetworkStatus();
  const [latest, setLatest] = useState<'logOut' | 'deleteAccount'>();

  const showFailure = (isOffline: boolean) =>
    showAlert({ title: t('errors.title'), message: t(isOffline ? 'auth.login.errors.server' : 'errors.default') });
  const fail = (operation: string, { error, hasEnded }: Outcome) => {
    captureMobileException(error, { operation });
    // The network is blamed only while the session still stands. Once it has ended, even a network
    // error gets the general message.
    showFailure(!hasEnded && isLikelyNetworkError(error));
  };

  const actions = {
    async logOut() {
      const outcome = await endSession(() => authClient.signOut());
      // An error that comes with an ended session is passed over here, since the collector is
      // logged out as asked.
      if (!outcome.hasEnded) fail('index.authClient', outcome);
    },
    async deleteAccount() {
      const outcome = await endSession(() => authClient.deleteUser());
      // Even if the session has ended with it: only the next sign-in can tell whether the account is gone.
      if (outcome.error) fail('index.deleteAccount', outcome);
      // While the session stands, the account is still in use on this device, so its snapshot and
      // library have to stay.
      if (!outcome.hasEnded) return;
      deleteQuerySnapshot(userId);
      await clearLibraryOnDevice(userId);
    },
  };
  // Only a definite false stops the action; when the network's state is unknown, the attempt is
  // made and its own failure is shown.
  const { run, isBusy } = useGuardedAction(async (action: keyof typeof actions) => {
    // Set before anything is awaited, so the busy icon appears on the right button from the start.
    setLatest(action);
    // The phone forgets its session before it asks, so the service would go on sending it this collector's messages.
    if ((await refreshNetworkState()) === false) showFailure(true);
    else await actions[action]();
  });

  // The question is asked outside the guard, so an open dialog doesn't count as busy, and the
  // network is checked after the answer, not before.
  const confirmDeletion = async () => {
    const isConfirmed = await confirm({
      title: t('settings.deleteAccountConfirm.title'),
      message: t('settings.deleteAccountConfirm.message'),
      confirmText: t('settings.deleteAccountConfirm.confirm'),
      isDestructive: true,
    });
    if (isConfirmed) await run('deleteAccount');
  };

  // The last action is never reset, so it means something only together with isBusy. Both buttons
  // are disabled meanwhile, but just one shows the icon.
  const isLoggingOut = isBusy && latest === 'logOut';
  const isDeleting = isBusy && latest === 'deleteAccount';
  return (
    <YStack gap="2">
      <Button
        variant="outlined"
        borderColor="danger"
        color="danger"
        icon={isLoggingOut ? BusyIcon : <LogOut size={18} color={danger} />}
        disabled={isBusy}
        aria-busy={isLoggingOut}
        onPress={() => void run('logOut')}
      >
        {t('settings.logout')}
      </Button>
      <Button
        variant="quiet"
        color="danger"
        icon={isDeleting ? BusyIcon : undefined}
        disabled={isBusy}
        aria-busy={isDeleting}
        onPress={() => void confirmDeletion()}
      >
        {t('settings.deleteAccount')}
      </Button>
    </YStack>
  );
}
