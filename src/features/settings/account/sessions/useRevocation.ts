import { useQueryClient } from '@tanstack/react-query';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ignoreSecondTap } from '@/platform/second-tap';
import { useSingleMutation } from '@/ui/forms/useSingleMutation';
import { useToast } from '@/ui/toast/useToast';
import { sessionsQueryOptions } from './queries';

/** Ends one session, or several. None of the buttons asks first. */
export function useRevocation(request: () => Promise<{ error: unknown }>, onRevoked: () => void) {
  const { t } = useAppTranslation();
  const toast = useToast();
  const { mutate, isPending } = useSingleMutation<void, void>({
    async mutationFn() {
      const { error } = await request();
      if (error) throw error;
    },
    onSuccess: onRevoked,
    onError: () => toast.alert({ title: t('error'), message: t('settings.session.revokeError'), preset: 'error' }),
  });
  return { revoke: () => mutate(), isRevoking: isPending };
}

/** Tells of a success, and leaves in the list only the sessions that stay. */
export function useKeepOnly() {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const queryClient = useQueryClient();
  return (stays: (session: { id: string }) => boolean, message: string) => {
    // A list that is still on its way would bring them back.
    void queryClient.cancelQueries({ queryKey: sessionsQueryOptions.queryKey });
    queryClient.setQueryData(sessionsQueryOptions.queryKey, (sessions) => sessions?.filter(stays));
    // The next session moves under the finger.
    ignoreSecondTap();
    toast({ title: t('success'), message });
  };
}
