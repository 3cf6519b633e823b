import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { queryKeysV3 } from '@/core/query/keys';
import type { Conversation, ConversationParticipant } from '@/domain/records/chat';
import { showAlert } from '@/platform/alert';
import { useConfirm } from '@/ui/alert/useConfirm';
import { useToast } from '@/ui/toast/useToast';
import { getDisplayName } from '../inbox/conversationSummary';
import { conversationOptions } from '../messages/queries';

type BlockChange = { conversationId: string; userId: string; isBlocked: boolean };

function changeBlock({ userId, isBlocked }: BlockChange) {
  const path = `/users/${pathSegment(userId)}/block`;
  return isBlocked ? apiClient.post(path) : apiClient.delete(path);
}

/** Whether the partner is blocked, and the menu that changes it. Only a direct conversation between collectors has one. */
export function useBlocking(conversation: Conversation | undefined, partner: ConversationParticipant | undefined) {
  const { t } = useAppTranslation();
  const { alert } = useToast();
  const confirm = useConfirm();
  const queryClient = useQueryClient();
  // The composer must lock at once, and not open again for an answer that was already on its way.
  const [override, setOverride] = useState<BlockChange>();

  const { mutate, isPending } = useMutation({
    mutationFn: changeBlock,
    onSuccess: (_, change) => {
      setOverride(change);
      void queryClient.invalidateQueries({ queryKey: conversationOptions(change.conversationId).queryKey });
      // A block also ends the pair's trade requests.
      void queryClient.invalidateQueries({ queryKey: queryKeysV3.trading.all() });
      const message = change.isBlocked ? t('chat.block.success') : t('chat.block.unblocked');
      alert({ title: t('success'), message, haptic: 'success' });
    },
    onError: () => alert({ title: t('error'), message: t('chat.block.error'), preset: 'error' }),
  });

  if (!conversation || !partner || conversation.isFeedbackConversation) return { isBlocked: false, isPending };

  const pair = { conversationId: conversation.id, userId: partner.userId };
  const isBlocked = override?.conversationId === conversation.id ? override.isBlocked : !!partner.blockedByCurrentUser;

  const block = async () => {
    const isConfirmed = await confirm({
      title: t('chat.block.confirmTitle'),
      message: t('chat.block.confirmMessage'),
      confirmText: t('chat.block.block'),
      isDestructive: true,
    });
    if (isConfirmed) mutate({ ...pair, isBlocked: true });
  };

  const openActions = () =>
    showAlert({
      title: getDisplayName(partner.user),
      buttons: [
        { text: t('cancel'), style: 'cancel' },
        isBlocked
          ? { text: t('chat.block.unblock'), onPress: () => mutate({ ...pair, isBlocked: false }) }
          : { text: t('chat.block.block'), style: 'destructive', onPress: () => void block() },
      ],
    });

  return { isBlocked, isPending, openActions: conversation.type === 'direct' ? openActions : undefined };
}
