/*
 * Draws the row above the tabs: avatar, search, and two buttons with unread counts. Every press
 * goes through useNavigateIntent with a source name of its own, which tells the ways in apart. The
 * counts are read in the small button components and not in TopBar, so a new count redraws one
 * button and leaves the avatar and the search alone.
 */
import Bell from 'lucide-react-native/icons/bell';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Search from 'lucide-react-native/icons/search';
import { memo } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SizableText, useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useAuthStore } from '@/core/session/authStore';
import { useUnreadMessagesCount } from '@/features/chat/inbox/queries';
import { useUnreadActivityCount } from '@/features/social/activity/queries';
import { BareButton } from '@/ui/forms/BareButton';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { TopBarActionButton } from './TopBarActionButton';

/** Stands above every tab: the way to one's profile, to search, to messages and to news. */
export const TopBar = memo(function TopBar() {
  // Selects the user alone, so that other changes in the auth store don't redraw the bar.
  const user = useAuthStore((state) => state.user);
  const insets = useSafeAreaInsets();
  const navigate = useNavigateIntent();
  const { t } = useAppTranslation();

  // Has to come after the hooks, which must run in the same order on each render. Without a user
  // the whole bar goes, top inset included, and the unread counts are no longer read, as their
  // buttons aren't mounted.
  if (!user) return null;
  // The inset is part of the padding, so the bar's background reaches up to the screen's edge: an
  // inset of 47 makes a padding of 55. The negative margins take back some of the empty room
  // around the avatar and the icons without making their touch areas smaller.
  return (
    <XStack
      alignItems="center"
      gap="3"
      paddingHorizontal="3"
      paddingBottom="2"
      backgroundColor="background"
      zIndex={1}
      style={{ paddingTop: insets.top + 8 }}
    >
      <XStack margin={-4}>
        <UserAvatar
          user={user}
          size="3"
          aria-label={t('a11y.openProfile')}
          onPress={() => navigate(routes.profile(user.id), { source: 'top_bar_avatar' })}
        />
      </XStack>
      <TopBarSearchButton />
      <XStack marginHorizontal={-9}>
        <MessagesButton />
        <ActivityButton />
      </XStack>
    </XStack>
  );
});

/**
 * Looks like a text field but is a button: the placeholder is plain text, and a press opens the
 * search route. It takes no props, so memo spares it the redraws of TopBar.
 */
const TopBarSearchButton = memo(function TopBarSearchButton() {
  const navigate = useNavigateIntent();
  const { t } = useAppTranslation();
  const theme = useTheme();

  return (
    <BareButton
      aria-label={t('a11y.openSearch')}
      flex={1}
      height={44}
      onPress={() => navigate(routes.search(), { source: 'top_bar_search' })}
    >
      <XStack
        flex={1}
        height={40}
        alignItems="center"
        gap="2"
        paddingHorizontal="3"
        borderRadius={20}
        borderWidth={1}
        borderColor="borderMuted"
        backgroundColor="surfaceSubtle"
      >
        <Search size={18} color={theme.textMuted?.val} />
        <SizableText flex={1} size="3" textAlign="left" opacity={0.6} numberOfLines={1}>
          {t('searchPlaceholder')}
        </SizableText>
      </XStack>
    </BareButton>
  );
});

function MessagesButton() {
  // Until the query has data the count is 0, which means no badge and the label without a number.
  const { data: count = 0 } = useUnreadMessagesCount();
  const navigate = useNavigateIntent();
  const { t } = useAppTranslation();

  // The label gets the full count, unlike the badge: with 120 unread messages the badge shows 99+
  // while the label is built from 120.
  return (
    <TopBarActionButton
      icon={MessageCircle}
      count={count}
      badgeColor="primary"
      label={count > 0 ? t('a11y.messagesWithCount', { count }) : t('a11y.messages')}
      onPress={() => navigate(routes.chat(), { source: 'top_bar_chat' })}
    />
  );
}

/**
 * Built like MessagesButton, but on a query of its own, so either count can change or be missing
 * without touching the other.
 */
function ActivityButton() {
  const { data: count = 0 } = useUnreadActivityCount();
  const navigate = useNavigateIntent();
  const { t } = useAppTranslation();

  return (
    <TopBarActionButton
      icon={Bell}
      count={count}
      badgeColor="danger"
      label={count > 0 ? t('a11y.notificationsWithCount', { count }) : t('a11y.notifications')}
      onPress={() => navigate(routes.activity(), { source: 'top_bar_activity' })}
    />
  );
}
