/*
 * Lists the feedback tickets below a button that opens the form for a new one. Until the query has
 * data, the unanswered state stands in for the whole page, button included. After that the list
 * stays up while it is refreshed, and a row leads to the detail page by its ticket's id. Rows keep
 * the order of the query's data; nothing is sorted here.
 */
import Plus from 'lucide-react-native/icons/plus';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { FeedbackTicket } from '@/domain/records/feedback';
import { formatRelativeTime } from '@/ui/dates/relativeTime';
import { useTimedText } from '@/ui/dates/useTimedText';
import { BareButton } from '@/ui/forms/BareButton';
import { Button } from '@/ui/forms/Button';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { Badge } from '@/ui/text/Badge';
import { useFeedbackTickets } from './queries';
import { statusTones } from './statusTones';
import { UnansweredTickets } from './UnansweredTickets';

/**
 * Gives the empty notice and the rows the same frame. It is spread before their own props, so that
 * those win: the notice's `py` replaces the vertical part of `p`.
 */
const box = { p: '3-5', rounded: '3', borderWidth: 1, borderColor: 'borderMuted' } as const;

export function FeedbackTicketsPage() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const { bottom } = useSafeAreaInsets();
  const tickets = useFeedbackTickets();
  const { isRefreshing, triggerRefresh } = useRefreshControl(tickets.refetch);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);

  // Tests the data and not the status. An empty list is truthy and goes on to the notice below,
  // and a refresh that fails leaves the older list in place.
  if (!tickets.data) return <UnansweredTickets query={tickets} />;

  return (
    <ScrollView refreshControl={refreshControl}>
      <YStack gap="3" p={16} pb={getBottomSafeAreaPadding({ bottomInset: bottom })}>
        <Button theme="active" icon={Plus} onPress={() => navigate(routes.feedbackNew())}>
          {t('feedback.newTicket')}
        </Button>
        {tickets.data.length === 0 && (
          <SizableText {...box} py="6" color="textMuted" text="center">
            {t('feedback.empty')}
          </SizableText>
        )}
        {tickets.data.map((ticket) => (
          <TicketRow key={ticket.id} ticket={ticket} onPress={() => navigate(routes.feedbackDetail(ticket.id))} />
        ))}
      </YStack>
    </ScrollView>
  );
}

/**
 * A component of its own because it calls hooks for its ticket; called inside the map above, their
 * number would change with the length of the list.
 */
function TicketRow({ ticket, onPress }: { ticket: FeedbackTicket; onPress: () => void }) {
  const { t } = useAppTranslation();
  const time = useTimedText(() => formatRelativeTime(ticket.lastMessageAt));
  return (
    <BareButton {...box} bg="surfaceSubtle hover:surfaceMuted" onPress={onPress}>
      <YStack flex={1} minW={0} gap={2}>
        <XStack items="flex-start" gap="3">
          <SizableText flex={1} size="5" lineHeight="22px" fontWeight="700" text="left" numberOfLines={2}>
            {ticket.subject}
          </SizableText>
          <Badge label={t(`feedback.status.${ticket.status}`)} tone={statusTones[ticket.status]} />
        </XStack>
        <SizableText size="4" lineHeight="20px" text="left">
          {t(`feedback.type.${ticket.type}`)}
        </SizableText>
        <SizableText size="2" lineHeight="18px" color="textMuted" text="left">
          {time}
        </SizableText>
      </YStack>
    </BareButton>
  );
}
