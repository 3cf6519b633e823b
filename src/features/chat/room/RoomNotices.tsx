/*
 * Draws the notices of a room from the values it is given, and keeps no state of its own. Each one
 * has its own condition, so several can stand together: a blocked partner in a read-only trade
 * shows both warnings, with the trade's button between them.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import { SizableText, styled } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { FeedbackTicketStatus } from '@/domain/enums/feedback';
import type { Conversation } from '@/domain/records/chat';
import { Button } from '@/ui/forms/Button';

interface RoomNoticesProps {
  conversation: Conversation | undefined;
  typingCount: number;
  /**
   * Undefined leaves the status line out.
   */
  ticketStatus: FeedbackTicketStatus | undefined;
  isBlocked: boolean;
}

const Line = styled(SizableText, { size: '3', lineHeight: '18px', color: 'textMuted' });
/**
 * Builds on `Line`, so it keeps the text size and line height and replaces the colour.
 */
const Warning = styled(Line, { px: '3', py: '2', rounded: '3', color: 'warningText', bg: 'warningBg' });

/** What stands above the composer: who is typing, what the conversation belongs to, and why it takes no messages. */
export function RoomNotices({ conversation, typingCount, ticketStatus, isBlocked }: RoomNoticesProps) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // The context is taken for a trade request only in a conversation of type "trade"; elsewhere
  // there is no button.
  const tradeRequestId = conversation?.type === 'trade' ? conversation.contextId : undefined;

  // The count is compared with 0 because a bare 0 would itself be rendered. One typist gives the
  // singular text, three the plural.
  return (
    <>
      {typingCount > 0 && <Line>{typingCount === 1 ? t('chat.typingOne') : t('chat.typingMultiple')}</Line>}
      {ticketStatus && <Line>{`${t('chat.feedbackTicketStatus')}: ${t(`chat.feedbackStatus.${ticketStatus}`)}`}</Line>}
      {isBlocked && <Warning>{t('chat.block.status')}</Warning>}
      {tradeRequestId ? (
        <Button
          variant="outlined"
          icon={ArrowLeftRight}
          onPress={() => navigate(routes.tradingRequest(tradeRequestId))}
        >
          {t('trading.request.openContext')}
        </Button>
      ) : null}
      {conversation?.readOnlyAt ? <Warning>{t('chat.errors.readOnly')}</Warning> : null}
    </>
  );
}
