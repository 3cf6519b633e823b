/*
 * Shows the conversations as a list, under a button that leads to feedback. Two queries feed it:
 * the conversations give the rows, while the tickets only add a status to a row, looked up by its
 * conversation id. So the list waits for the conversations alone, and rows stand without a badge
 * until the tickets are there. Pulling the list down reads both again.
 */
import { LegendList } from '@legendapp/list/react-native';
import MessageSquare from 'lucide-react-native/icons/message-square';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import { useCallback, useMemo, useRef } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useRefetchOnFocus } from '@/core/query/useRefetchOnFocus';
import { Button } from '@/ui/forms/Button';
import { useNewestFirst } from '@/ui/layout/useNewestFirst';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { EmptyState } from '@/ui/states/EmptyState';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';
import { useFeedbackTickets } from '../feedback/queries';
import { ConversationItem } from './ConversationItem';
import { useConversations } from './queries';

const TAP_GUARD_MS = 500;

/** Of two quick taps on different rows, only the first opens its room. */
function useOpenConversation() {
  const navigate = useNavigateIntent();
  // A ref, since a tap has to change it without a new render. The rows share this one guard, and 0
  // lets the first tap through.
  const lastOpenedAt = useRef(0);
  return useCallback(
    (conversationId: string) => {
      // With a room opened at 10 000 ms, a tap at 10 300 is dropped and one at 10 500 passes. A
      // dropped tap doesn't prolong the pause, because the time is written only after this check.
      if (Date.now() - lastOpenedAt.current < TAP_GUARD_MS) return;
      lastOpenedAt.current = Date.now();
      navigate(routes.chat(conversationId));
    },
    [navigate],
  );
}

export function ChatInboxScreen() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const { bottom } = useSafeAreaInsets();
  const openConversation = useOpenConversation();
  const newestFirst = useNewestFirst();
  const conversations = useConversations();
  useRefetchOnFocus(conversations);
  const tickets = useFeedbackTickets();
  // Empty while the tickets have no data. The memo keeps the same map until they change, which
  // matters because the list takes it as `extraData` to know when its rows need drawing again.
  const statuses = useMemo(
    () => new Map(tickets.data?.map(({ conversationId, status }) => [conversationId, status])),
    [tickets.data],
  );
  // `refetch` resolves even when its read fails, so the refresh waits for both queries and a
  // failure of one doesn't cut the other short.
  const { isRefreshing, triggerRefresh } = useRefreshControl(() =>
    Promise.all([conversations.refetch(), tickets.refetch()]),
  );
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);

  // Looks at the data, not at the error: rows once loaded stay on screen when a later read fails.
  // An empty array passes as well and leads to the list's empty state. The hooks have to stay
  // above this return, as React needs them in the same order at each render.
  if (!conversations.data) return <UnansweredQuery query={conversations} errorMessage={t('chat.error')} />;

  return (
    <YStack flex={1}>
      <Button variant="outlined" icon={MessageSquare} mx={16} mt="4" onPress={() => navigate(routes.feedback())}>
        {t('feedback.openFromMessages')}
      </Button>
      <LegendList
        {...newestFirst}
        data={conversations.data}
        extraData={statuses}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <ConversationItem conversation={item} feedbackStatus={statuses.get(item.id)} onPress={openConversation} />
        )}
        recycleItems
        estimatedItemSize={72}
        refreshControl={refreshControl}
        ListEmptyComponent={
          <YStack pt="8">
            <EmptyState icon={MessagesSquare} title={t('chat.emptyTitle')} text={t('chat.emptyDescription')} />
          </YStack>
        }
        style={{ flex: 1 }}
        contentContainerStyle={{ paddingTop: 8, paddingBottom: bottom + 8 }}
      />
    </YStack>
  );
}
