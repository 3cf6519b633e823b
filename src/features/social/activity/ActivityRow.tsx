import { useQueryClient } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useSignedInUserId } from '@/core/session/authStore';
import type { ActivityEntry } from '@/domain/records/feed';
import { formatRelativeTime } from '@/ui/dates/relativeTime';
import { useTimedText } from '@/ui/dates/useTimedText';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { fonts } from '@/ui/theme/fonts';
import { getActivityDisplayUser, getActivityHref, getActivityUserProfileParam, isModeration } from './entries';
import { getActivityFeedEntryMessage } from './messages';

const PADDING = 12;
const AVATAR_SIZE = 44;
const SOURCE = 'activity_entry';
const MAX_NAME_LENGTH = 50;

interface ActivityRowProps {
  activity: ActivityEntry;
  /** Between the message and the time. */
  children?: ReactNode;
  /** The texts of `children`, for screen readers. */
  spokenDetails?: (string | undefined)[];
  /** At the end of the row. */
  trailing?: ReactNode;
  /** The name leads to the profile too, as the avatar always does. */
  isNameLink?: boolean;
}

/** Who did what and when, leading to it. Takes only entries that `isShowable` lets through. */
export function ActivityRow({ activity, children, spokenDetails = [], trailing, isNameLink }: ActivityRowProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const navigate = useNavigateIntent();
  const queryClient = useQueryClient();
  const currentUserId = useSignedInUserId();
  const user = isModeration(activity) ? null : getActivityDisplayUser(activity, currentUserId);

  const name = user && shorten(user.displayUsername || user.username || '');
  const profileParam = user ? getActivityUserProfileParam(user) : '';
  const href = getActivityHref(activity, profileParam, currentUserId);
  const text = getActivityFeedEntryMessage({ activity, currentUserId, t });
  // Some languages word every message as if a name stood before it.
  const message = user ? text : text.charAt(0).toUpperCase() + text.slice(1);
  const time = useTimedText(() => formatRelativeTime(activity.latestCreatedAt));
  const openProfile = () => navigate(routes.profile(profileParam), { source: SOURCE });
  const openNews = () => {
    if (!href) return;
    // What is cached of that page may be from before the news.
    void queryClient.invalidateQueries({ refetchType: 'none' });
    navigate(href, { source: SOURCE });
  };

  return (
    <View testID="activity">
      <Pressable
        role={href ? 'button' : 'group'}
        aria-label={[name ? `${name} ${message}` : message, ...spokenDetails, time].filter(Boolean).join(', ')}
        style={({ pressed }) => [styles.row, user && styles.besideAvatar, pressed && styles.pressed]}
        onPress={openNews}
      >
        <View style={styles.column}>
          <Text style={[styles.message, { color: theme.color.val }]}>
            {name ? <Text style={styles.name} onPress={isNameLink ? openProfile : undefined}>{`${name} `}</Text> : null}
            {/* The blank keeps the lines apart as words where voice control compares them with the label. */}
            {`${message} `}
          </Text>
          {children}
          <Text style={[styles.time, { color: theme.textMuted.val }]}>{time}</Text>
        </View>
        {trailing}
      </Pressable>
      {/* Over the row and not in it: screen readers don't find a button within a button. */}
      {user && (
        <View style={styles.avatar}>
          <UserAvatar user={user} size={AVATAR_SIZE} onPress={openProfile} />
        </View>
      )}
    </View>
  );
}

/** The service allows 50 characters today; older names may fill a screen. */
const shorten = (name: string) =>
  name.length > MAX_NAME_LENGTH ? `${name.slice(0, MAX_NAME_LENGTH).replace(/[\uD800-\uDBFF]$/, '')}…` : name;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 8,
    padding: PADDING,
    borderRadius: 12,
  },
  besideAvatar: { paddingLeft: AVATAR_SIZE + 2 * PADDING },
  pressed: { opacity: 0.92 },
  avatar: { position: 'absolute', top: PADDING, left: PADDING, width: AVATAR_SIZE, height: AVATAR_SIZE },
  column: { flex: 1, minHeight: AVATAR_SIZE, justifyContent: 'center', gap: 2 },
  message: { fontFamily: fonts.body.family, fontSize: 14, lineHeight: 20, textAlign: 'left' },
  name: { fontFamily: 'InterBold' },
  time: { fontFamily: fonts.body.family, fontSize: 12, lineHeight: 16, textAlign: 'left' },
});
