/*
 * Draws one row of the inbox: the partner's avatar, a button with title, age, ticket status and
 * preview, and the unread count laid over its corner. The texts are worked out before the markup
 * because they serve twice, on the screen and joined into the button's label for screen readers.
 * Parts that are undefined, false or empty drop out of that label. A tap on the row goes to
 * `onPress`, while the avatar navigates to the profile by itself.
 */
import { memo } from 'react';
import { SizableText, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { FeedbackTicketStatus } from '@/domain/enums/feedback';
import { useTimedText } from '@/ui/dates/useTimedText';
import { BareButton } from '@/ui/forms/BareButton';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { Badge } from '@/ui/text/Badge';
import { statusTones } from '../feedback/statusTones';
import type { ConversationSummary } from './conversationSummary';
import { getAgeLabel, getPreviewText } from './rowTexts';

interface ConversationItemProps {
  conversation: ConversationSummary;
  /** Of the ticket that the conversation belongs to. */
  feedbackStatus: FeedbackTicketStatus | undefined;
  /**
   * Takes the id, so that the list can hand one and the same function to its rows. A new function
   * per row would defeat the `memo` below.
   */
  onPress: (conversationId: string) => void;
}

const MAX_SHOWN_COUNT = 99;

/**
 * Props are compared by identity, so a changed conversation must come as a new object. The list
 * recycles its items: one instance may be given another conversation, and state kept in here would
 * go along to it.
 */
export const ConversationItem = memo(function ConversationItem({
  conversation,
  feedbackStatus,
  onPress,
}: ConversationItemProps) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const { id, partner, lastMessage, lastMessageFromMe, unreadCount, updatedAt } = conversation;
  // `||` rather than `??`, because the display name is an empty string for an account without any
  // name. The fallback also covers a missing partner.
  const title = partner?.displayName || t('chat.conversation');
  // A conversation without messages shows the age of its last change instead.
  const age = useTimedText(() => getAgeLabel(lastMessage?.createdAt ?? updatedAt, t));
  // Stays undefined for a conversation without a ticket, which leaves out both the badge and its
  // part of the label.
  const status = feedbackStatus && t(`chat.feedbackStatus.${feedbackStatus}`);
  const preview = getPreviewText(conversation, t);
  const isUnread = unreadCount > 0;
  // 99 stays "99", and 100 becomes "99+". The length of this text also sets the room kept free
  // beside the preview: 22 + 1 * 8 = 30 for "7", and 22 + 3 * 8 = 46 for "99+".
  const count = unreadCount > MAX_SHOWN_COUNT ? `${MAX_SHOWN_COUNT}+` : String(unreadCount);
  // Speaks the exact number, even where the row shows "99+". The drawn count is hidden from screen
  // readers, so this is their only source for it.
  const unread = isUnread && t('a11y.messagesWithCount', { count: unreadCount });

  return (
    <XStack position="relative" items="center" gap="3" px={16}>
      {partner && (
        <UserAvatar
          user={{ image: partner.image, username: partner.username, displayUsername: partner.displayName }}
          size="5"
          onPress={() => navigate(routes.profile(partner.username || partner.id))}
        />
      )}
      <BareButton
        flex={1}
        minW={0}
        minH={72}
        py="2"
        aria-label={[title, age, status, preview, unread].filter(Boolean).join(', ')}
        onPress={() => onPress(id)}
      >
        {/* The blanks keep the texts apart where they are read as one. */}
        <YStack flex={1} minW={0} gap={2}>
          <XStack items="center" gap="2">
            <SizableText flex={1} size="5" lineHeight="22px" fontWeight="700" text="left" numberOfLines={1}>
              {`${title} `}
            </SizableText>
            <SizableText size="2" color="textMuted">
              {`${age} `}
            </SizableText>
          </XStack>
          <XStack
            flexDirection="row-reverse"
            items="center"
            gap="2"
            minH={22}
            pr={isUnread ? 22 + count.length * 8 : 0}
          >
            {feedbackStatus ? <Badge label={`${status} `} tone={statusTones[feedbackStatus]} /> : null}
            <SizableText
              flex={1}
              size="4"
              lineHeight="20px"
              color={lastMessageFromMe ? 'textMuted' : 'color'}
              text="left"
              numberOfLines={1}
            >
              {preview}
            </SizableText>
          </XStack>
        </YStack>
      </BareButton>
      {/* Beside the button: voice control finds that by the words on it, and its name puts the count in other words. */}
      {isUnread && (
        <View
          aria-hidden
          pointerEvents="none"
          position="absolute"
          r={16}
          b={13}
          minW={22}
          px={6}
          rounded={1000}
          bg="danger"
        >
          <SizableText size="2" fontWeight="700" color="background" text="center">
            {count}
          </SizableText>
        </View>
      )}
    </XStack>
  );
});
