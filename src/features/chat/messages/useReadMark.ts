import { useQueryClient } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useCallback, useEffect } from 'react';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { queryKeysV3 } from '@/core/query/keys';

/**
 * Marks a conversation as read whenever its messages come into sight, and gives the same for later ones. That does
 * nothing while another screen or another app is in front.
 */
export function useReadMark(conversationId: string | undefined, hasMessagesLoaded: boolean): () => Promise<void> {
  const queryClient = useQueryClient();
  const isFocused = useIsFocused();
  const { isForeground } = useNetworkStatus();
  const isInSight = isFocused && isForeground && hasMessagesLoaded;

  const markAsRead = useCallback(async () => {
    if (!conversationId || !isInSight) return;
    try {
      await apiClient.post(`/chat/conversations/${pathSegment(conversationId)}/read`);
    } catch {
      // The next mark covers these messages too.
      return;
    }
    void queryClient.invalidateQueries({ queryKey: queryKeysV3.chat.conversations() });
    void queryClient.invalidateQueries({ queryKey: queryKeysV3.chat.unreadCount() });
  }, [conversationId, isInSight, queryClient]);

  useEffect(() => {
    void markAsRead();
  }, [markAsRead]);

  return markAsRead;
}
