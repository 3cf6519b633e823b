import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { queryKeysV3 } from '@/core/query/keys';
import { showAlert } from '@/platform/alert';
import { useConfirm } from '@/ui/alert/useConfirm';
import { useToast } from '@/ui/toast/useToast';

type BlockChange = { userId: string; isBlocked: boolean };

function changeBlock({ userId, isBlocked }: BlockChange) {
  const path = `/users/${pathSegment(userId)}/block`;
  return isBlocked ? apiClient.post(path) : apiClient.delete(path);
}

interface BlockingOptions {
  /** The other collector in the room; nobody in one with the staff. */
  userId: string | undefined;
  name: string | undefined;
  /** As far as the service has told. */
  isBlocked: boolean;
  /** Whoever is blocked can be freed in any room. */
  canBlock: boolean;
}

/** Whether the partner is blocked, and the menu that changes it. */
export function useBlocking({ userId, name, canBlock, ...known }: BlockingOptions) {
  const { t } = useAppTranslation();
  const { alert } = useToast();
  const confirm = useConfirm();
  const queryClient = useQueryClient();
  // The composer must lock at once, and not open again for an answer that was already on its way.
  const [latest, setLatest] = useState<BlockChange>();

  const { mutate, isPending } = useMutation({
    mutationFn: changeBlock,
    onSuccess: (_, change) => {
      setLatest(change);
      // A block also ends the pair's trade requests, with their conversations.
      for (const queryKey of [queryKeysV3.chat.all(), queryKeysV3.trading.all()]) {
        void queryClient.invalidateQueries({ queryKey });
      }
      const message = change.isBlocked ? t('chat.block.success') : t('chat.block.unblocked');
      alert({ title: t('success'), message, haptic: 'success' });
    },
    onError: () => alert({ title: t('error'), message: t('chat.block.error'), preset: 'error' }),
  });

  if (!userId) return { isBlocked: false, isPending };

  const isBlocked = latest?.userId === userId ? latest.isBlocked : known.isBlocked;

  const block = async () => {
    const isConfirmed = await confirm({
      title: t('chat.block.confirmTitle'),
      message: t('chat.block.confirmMessage'),
      confirmText: t('chat.block.block'),
      isDestructive: true,
    });
    if (isConfirmed) mutate({ userId, isBlocked: true });
  };

  const openActions = () =>
    showAlert({
      title: name ?? t('chat.conversation'),
      buttons: [
        { text: t('cancel'), style: 'cancel' },
        isBlocked
          ? { text: t('chat.block.unblock'), onPress: () => mutate({ userId, isBlocked: false }) }
          : { text: t('chat.block.block'), style: 'destructive', onPress: () => void block() },
      ],
    });

  return {
    isBlocked,
    isPending,
    openActions: canBlock || isBlocked ? openActions : undefined,
    /** For a refusal that tells of a block which this room hasn't heard of. */
    noteBlock: () => setLatest({ userId, isBlocked: true }),
  };
}
