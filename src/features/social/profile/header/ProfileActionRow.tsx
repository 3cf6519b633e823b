/*
 * Offers following, notifications, messages, reports and trade requests for one collector,
 * depending on how the two follow each other. What is shown derives from the profile passed in: a
 * follow or unfollow changes the cached profile, and the new props then switch the label, the bell
 * and the trade button. Following happens at once, while unfollowing first asks for confirmation.
 * Each press but the trade button's goes through one wrapper that adds the haptic.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Bell from 'lucide-react-native/icons/bell';
import BellOff from 'lucide-react-native/icons/bell-off';
import Check from 'lucide-react-native/icons/check';
import Flag from 'lucide-react-native/icons/flag';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import { useLayoutEffect } from 'react';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { Profile } from '@/domain/records/profiles';
import { useStartDirectConversation } from '@/features/chat/inbox/useStartDirectConversation';
import { useTradingPairEligibility } from '@/features/trading/queries';
import { playSelectionHaptic } from '@/platform/haptics';
import { ignoreDoubleTap } from '@/platform/second-tap';
import { useConfirm } from '@/ui/alert/useConfirm';
import { describeActive } from '@/ui/choices/describeActive';
import { Button } from '@/ui/forms/Button';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { useFollowMutation, useNotifyToggleMutation, useUnfollowMutation } from '../../follows/mutations';

const accent = { theme: 'active' } as const;
const outlined = { variant: 'outlined' } as const;

/**
 * Returns a handler and doesn't run the action itself, so it can be used directly as an onPress.
 * The haptic comes first and marks the press, not the success of the action.
 */
const withHaptic = (action: () => void) => () => {
  playSelectionHaptic();
  action();
};

/** What one can do on another collector's profile. */
export function ProfileActionRow({ profile, onReportPress }: { profile: Profile; onReportPress: () => void }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const conversation = useStartDirectConversation();
  // Trading is offered only when each follows the other; either side alone isn't enough.
  const isMutual = profile.isFollowing && profile.isFollowedBy;
  // The button below tests isMutual again, so an eligibility still held in the cache can't keep it
  // visible after an unfollow.
  const { data: eligibility } = useTradingPairEligibility(profile.id, isMutual);

  return (
    <YStack gap="2">
      <XStack gap="2">
        <FollowButton profile={profile} />
        {profile.isFollowing && <NotifyButton profile={profile} />}
      </XStack>
      <ProfileSecondaryActions onMessagePress={() => conversation.mutate(profile)} onReportPress={onReportPress} />
      {isMutual && eligibility?.eligible && (
        <Button
          {...outlined}
          icon={ArrowLeftRight}
          onPress={() => navigate(routes.tradingComposer(profile.id, 'mutual_follow'))}
        >
          {t('trading.request.action')}
        </Button>
      )}
    </YStack>
  );
}

/**
 * Growing from a basis of 0 gives both buttons half the width, whatever the length of their
 * translated labels.
 */
function ProfileSecondaryActions(props: { onMessagePress: () => void; onReportPress: () => void }) {
  const { t } = useAppTranslation();
  return (
    <XStack gap="2">
      <Button {...outlined} flex={1} flexBasis={0} icon={MessageCircle} onPress={withHaptic(props.onMessagePress)}>
        {t('profile.message')}
      </Button>
      <Button {...outlined} flex={1} flexBasis={0} icon={Flag} onPress={withHaptic(props.onReportPress)}>
        {t('userReport.action')}
      </Button>
    </XStack>
  );
}

function FollowButton({ profile: { id, username, isFollowing } }: { profile: Profile }) {
  const { t } = useAppTranslation();
  const confirm = useConfirm();
  const follow = useFollowMutation();
  const unfollow = useUnfollowMutation();
  // Both mutations return their invalidation from onSettled, so they stay pending until the
  // related queries have been read again. The cached profile changes earlier, on success: the
  // label can already say the new state while the button is still busy.
  const isFollowLoading = follow.isPending || unfollow.isPending;
  // The same spot then asks about unfollowing, or switches the notifications.
  useLayoutEffect(ignoreDoubleTap, [isFollowing]);

  // The guard wraps the whole action, the wait for the confirmation included. The returned promise
  // is that of the request, so the action lasts as long as the mutation.
  const toggle = useGuardedAction(async () => {
    if (!isFollowing) return follow.mutateAsync(id);
    const isConfirmed = await confirm({
      title: t('profile.unfollow'),
      message: t('profile.unfollowMessage', { username }),
      confirmText: t('profile.unfollow'),
      isDestructive: true,
    });
    // Declining ends the action normally: no request and no error.
    if (!isConfirmed) return undefined;
    // The second haptic of an unfollow: the first came with the press that opened the question,
    // this one with the confirmed answer.
    playSelectionHaptic();
    return unfollow.mutateAsync(id);
  });
  // Shown only while nothing is pending; the busy icon takes its place otherwise. A profile not
  // yet followed has no icon at rest.
  const restingIcon = isFollowing ? Check : undefined;

  return (
    <Button
      flex={1}
      theme={isFollowing ? null : 'active'}
      icon={isFollowLoading ? BusyIcon : restingIcon}
      disabled={isFollowLoading}
      aria-busy={isFollowLoading}
      // After a failure the button is as it was, which says enough.
      onPress={withHaptic(() => void toggle.run().catch(() => {}))}
    >
      {isFollowing ? t('profile.following') : t('profile.follow')}
    </Button>
  );
}

/**
 * Sends the opposite of the state last rendered. The bell isn't switched ahead of the answer: it
 * follows isNotifying, which changes in the cache once the request succeeds. Since mutate returns
 * no promise, a failure leaves no unhandled rejection and the bell as it was.
 */
function NotifyButton({ profile: { id, isNotifying } }: { profile: Profile }) {
  const { t } = useAppTranslation();
  const { mutate } = useNotifyToggleMutation();
  return (
    <Button
      {...(isNotifying ? accent : outlined)}
      width={44}
      px={0}
      icon={isNotifying ? Bell : BellOff}
      aria-label={t('settings.notifications')}
      {...describeActive(isNotifying)}
      onPress={withHaptic(() => mutate({ userId: id, notify: !isNotifying }))}
    />
  );
}
