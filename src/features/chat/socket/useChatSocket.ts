import { useEffect } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { type ChatSocketService, chatSocketService } from './ChatSocketService';

let holders = 0;

const connect = handleAsyncAction(() => chatSocketService.connect(), 'useChatSocket.chatSocketService');

/** Keeps the connection until the returned function is called: for an open room, and for a message on its way from one. */
export function holdChatSocket(): () => void {
  holders++;
  return () => {
    if (--holders === 0) chatSocketService.disconnect();
  };
}

/** Keeps the chat connected while any room is open, and tries at once when the network or the foreground returns. */
export function useChatSocket(): ChatSocketService {
  const { isForeground, networkOnline } = useNetworkStatus();
  const canConnect = isForeground && networkOnline !== false;

  useEffect(holdChatSocket, []);

  useEffect(() => {
    if (canConnect) connect();
  }, [canConnect]);

  return chatSocketService;
}
