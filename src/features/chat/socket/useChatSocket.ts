import { useEffect } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { type ChatSocketService, chatSocketService } from './ChatSocketService';

let openRooms = 0;

/** Does nothing while the connection is up or under way, so a room may call it on any doubt. */
export const connectChatSocket = handleAsyncAction(
  () => chatSocketService.connect(),
  'useChatSocket.chatSocketService',
);

/** Keeps the chat connected while any room is open, and tries again when the network or the foreground returns. */
export function useChatSocket(): ChatSocketService {
  const { isForeground, networkOnline } = useNetworkStatus();
  const canConnect = isForeground && networkOnline !== false;

  useEffect(() => {
    openRooms++;
    return () => {
      if (--openRooms === 0) chatSocketService.disconnect();
    };
  }, []);

  useEffect(() => {
    if (canConnect) connectChatSocket();
  }, [canConnect]);

  return chatSocketService;
}
