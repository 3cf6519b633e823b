/*
 * Deletes the user's library once they have confirmed it. A press goes through the guard to the
 * connection check, then to the question and then to the mutation, whose outcome ends in `finish`
 * or `fail`. The button shows itself as busy only during the mutation, not while the question is
 * open, since `isPending` comes from the mutation.
 */
import { useRouter } from 'expo-router';
import Trash from 'lucide-react-native/icons/trash';
import { useTheme } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { useStillHere } from '@/core/navigation/useStillHere';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { isSignedInAs } from '@/core/session/authStore';
import { playImpactHaptic } from '@/platform/haptics';
import { useConfirm } from '@/ui/alert/useConfirm';
import { Button } from '@/ui/forms/Button';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { useToast } from '@/ui/toast/useToast';
import { useErrorAlert } from '../../useErrorAlert';
import { useResetLibrary } from './mutations';

/** Asks first, and leads to the empty collection afterwards. Refused without a connection. */
export function ResetLibraryButton({ userId }: { userId: string }) {
  const { t } = useAppTranslation();
  const danger = useTheme().danger.val;
  const router = useRouter();
  const isStillHere = useStillHere();
  const toast = useToast();
  const confirm = useConfirm();
  const showError = useErrorAlert();
  const { isOffline } = useNetworkStatus();
  // The promise of `mutateAsync` settles after the mutation's own `onSuccess`, so by the time
  // `finish` runs the device has been cleared and the new page won't open on the old cards.
  const { mutateAsync: resetLibrary, isPending } = useResetLibrary();

  const refuseOffline = () =>
    toast.alert({
      title: t('offline.resetLibraryUnavailable.title'),
      message: t('offline.resetLibraryUnavailable.message'),
      preset: 'error',
      haptic: 'error',
    });

  const ask = () =>
    confirm({
      title: t('settings.account.resetLibraryConfirm.title'),
      message: t('settings.account.resetLibraryConfirm.message'),
      confirmText: t('settings.account.resetLibraryConfirm.confirm'),
      isDestructive: true,
    });

  const finish = () => {
    // The account can change while the request runs. Someone else who has signed in meanwhile
    // should neither read this message nor be taken to the first user's collection.
    if (!isSignedInAs(userId)) return;
    playImpactHaptic('heavy');
    toast.toast({
      title: t('settings.account.resetLibrarySuccess.title'),
      message: t('settings.account.resetLibrarySuccess.message'),
    });
    // Whoever has gone on meanwhile stays there.
    if (isStillHere()) router.replace(routes.profileCollection(userId));
  };

  const fail = (error: unknown) =>
    showError(error, {
      title: t('settings.account.resetLibraryError.title'),
      haptic: 'error',
    });

  const { run } = useGuardedAction(async () => {
    // The connection is checked first, so that nobody confirms something that is then refused.
    // Both handlers go into one `then`, so `fail` hears only of a failed reset; an error thrown
    // inside `finish` isn't reported as one, which would be false once the library is gone.
    if (isOffline) refuseOffline();
    else if (await ask()) await resetLibrary().then(finish, fail);
  });

  return (
    <Button
      variant="outlined"
      borderColor="danger"
      color="danger"
      icon={isPending ? <AppSpinner color="danger" aria-hidden /> : <Trash size={18} color={danger} />}
      disabled={isPending}
      aria-busy={isPending}
      onPress={handleAsyncAction(() => run(), 'account.handleResetLibrary')}
    >
      {t('settings.account.resetLibrary')}
    </Button>
  );
}
