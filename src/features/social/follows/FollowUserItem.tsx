/*
 * Draws one collector as a pressable row: avatar, name, a mark if the signed-in user follows them,
 * and the username. It holds no state and leaves the press to its caller.
 */
import Check from 'lucide-react-native/icons/check';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { FollowListUser } from '@/domain/records/profiles';
import { BareButton } from '@/ui/forms/BareButton';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { Badge } from '@/ui/text/Badge';

/**
 * The minimum height of a row and also the list's estimate in CollectorList, so the two change
 * together.
 */
export const FOLLOW_ROW_HEIGHT = 68;

/** A collector as a row of a list. */
export function FollowUserItem({ user, onPress }: { user: FollowListUser; onPress: () => void }) {
  const { t } = useAppTranslation();
  // An empty displayUsername falls back to the username as well, which then shows twice, the
  // second time with an @.
  return (
    <BareButton width="100%" minH={FOLLOW_ROW_HEIGHT} gap="3" px="4" py="2" outlineOffset={-2} onPress={onPress}>
      <UserAvatar aria-hidden user={user} size={44} />
      <YStack flex={1} minW={0}>
        <XStack items="center" gap="2">
          <SizableText shrink={1} size="5" lineHeight="22px" fontWeight="600" text="left" numberOfLines={1}>
            {user.displayUsername || user.username}
          </SizableText>
          {user.isFollowing ? <Badge shrink={0} tone="success" icon={Check} label={t('profile.following')} /> : null}
        </XStack>
        {user.username ? (
          <SizableText size="3" lineHeight="19px" color="textMuted" text="left" numberOfLines={1}>
            {`@${user.username}`}
          </SizableText>
        ) : null}
      </YStack>
    </BareButton>
  );
}
