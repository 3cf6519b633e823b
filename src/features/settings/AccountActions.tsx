import LogOut from 'lucide-react-native/icons/log-out';
import { Button, useTheme, YStack } from 'tamagui';
import { captureMobileException } from '@/core/errors/capture';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { authClient } from '@/core/session/authClient';
import { showAlert } from '@/platform/alert';
import { useConfirm } from '@/ui/alert/useConfirm';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';

/**
 * Logging out and deleting the account. Neither leads anywhere by itself: once the session is gone, the guest screens
 * take over. A failure is said, since silence would read as done.
 */
export function AccountActions() {
  const { t } = useAppTranslation();
  const confirm = useConfirm();
  const danger = useTheme().danger?.val;

  const { run } = useGuardedAction(async (operation: string, action: () => Promise<{ error: unknown }>) => {
    try {
      const { error } = await action();
      if (error) throw error;
    } catch (error) {
      captureMobileException(error, { operation });
      showAlert({ title: t('errors.title'), message: t('errors.default') });
    }
  });
  const logOut = () => void run('index.authClient', () => authClient.signOut());
  const deleteAccount = () => void run('index.deleteAccount', () => authClient.deleteUser());

  const confirmDeletion = async () => {
    const isConfirmed = await confirm({
      title: t('settings.deleteAccountConfirm.title'),
      message: t('settings.deleteAccountConfirm.message'),
      confirmText: t('settings.deleteAccountConfirm.confirm'),
      isDestructive: true,
    });
    if (isConfirmed) deleteAccount();
  };

  return (
    <YStack gap="2">
      <Button
        variant="outlined"
        borderColor="danger"
        color="danger"
        icon={<LogOut size={18} color={danger} />}
        onPress={logOut}
      >
        {t('settings.logout')}
      </Button>
      <Button variant="quiet" color="danger" onPress={() => void confirmDeletion()}>
        {t('settings.deleteAccount')}
      </Button>
    </YStack>
  );
}
