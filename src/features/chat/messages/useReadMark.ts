import type { LegendListRef } from '@legendapp/list/react-native';
import { useQueryClient } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useCallback, useEffect, useRef, useSyncExternalStore } from 'react';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { queryKeysV3 } from '@/core/query/keys';

/** Whether the reader is where new messages appear. */
function useIsAtEnd(timeline: LegendListRef | null): boolean {
  const subscribe = useCallback(
    (onChange: () => void) =>
      timeline?.getState().listen('isWithinMaintainScrollAtEndThreshold', onChange) ?? (() => {}),
    [timeline],
  );
  return useSyncExternalStore(subscribe, () => !!timeline?.getState().isWithinMaintainScrollAtEndThreshold);
}

/**
 * Marks the conversation as read each time that its latest message from somebody else has newly come into sight. None
 * does while the reader looks at older ones, or while another screen or another app is in front.
 *
 * A mark covers all that was written, so leave the message out while others may be missing.
 */
export function useReadMark(
  latestReceived: { id: string; conversationId?: string | null } | undefined,
  timeline: LegendListRef | null,
): void {
  const queryClient = useQueryClient();
  const isAtEnd = useIsAtEnd(timeline);
  const isFocused = useIsFocused();
  const { isForeground } = useNetworkStatus();
  const isInSight = isAtEnd && isFocused && isForeground;
  const markedId = useRef<string>(undefined);

  const { id, conversationId } = latestReceived ?? {};
  useEffect(() => {
    if (!conversationId || !isInSight || id === markedId.current) return;

    const markAsRead = async () => {
      markedId.current = id;
      try {
        await apiClient.post(`/chat/conversations/${pathSegment(conversationId)}/read`);
      } catch {
        // The connection has failed, and is followed by a new reading.
        markedId.current = undefined;
        return;
      }
      void queryClient.invalidateQueries({ queryKey: queryKeysV3.chat.conversations() });
    };
    void markAsRead();
  }, [conversationId, id, isInSight, queryClient]);
}
