import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { findConversationWith } from './conversationSummary';
import { useConversations } from './queries';

/** `mutate` opens the room in which to write to a collector. It never waits: a new room is created by its first message. */
export function useStartDirectConversation() {
  const navigate = useNavigateIntent();
  const { data: rows = [] } = useConversations();

  const mutate = (targetUserId: string) => {
    const conversation = findConversationWith(rows, targetUserId);
    navigate(conversation ? routes.chat(conversation.id) : routes.chatNew(targetUserId));
  };
  return { mutate, isLoading: false };
}
