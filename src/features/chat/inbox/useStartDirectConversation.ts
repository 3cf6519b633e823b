import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { Profile } from '@/domain/records/profiles';
import { findConversationWith } from './conversationSummary';
import { useConversations } from './queries';

/**
 * `mutate` opens the room in which to write to a collector. It never waits: a new room finds its conversation by
 * itself, or creates it with the first message.
 */
export function useStartDirectConversation() {
  const navigate = useNavigateIntent();
  const { data: rows = [] } = useConversations();

  const mutate = ({ id, username, displayUsername }: Pick<Profile, 'id' | 'username' | 'displayUsername'>) => {
    const conversation = findConversationWith(rows, id);
    navigate(conversation ? routes.chat(conversation.id) : routes.chatNew(id, displayUsername || username));
  };
  return { mutate, isLoading: false };
}
