/*
 * Shows two buttons side by side, one for each entry of `lists`, with an icon, a label and the
 * number of cards in that list. The entry's `status` ties the parts together: it picks the icon,
 * the count within the profile stats, and the collection page that a press opens. A hint stands
 * below both.
 */
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useSignedInUserId } from '@/core/session/authStore';
import { useProfileStats } from '@/features/collectors/queries';
import { statusLooks } from '@/ui/entity/statusLooks';
import { BareButton } from '@/ui/forms/BareButton';
import { Note } from '@/ui/text/Note';

/**
 * The order here is the order on the screen. A new entry needs a `status` that `statusLooks`, the
 * collection counts and the collection route all know.
 */
const lists = [
  { status: 'want', labelKey: 'trading.discovery.wanted', ground: 'pink3' },
  { status: 'trading', labelKey: 'trading.discovery.offered', ground: 'yellow3' },
] as const;

/** The collector's two lists that the matches come from. */
export function TradingLists() {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const navigate = useNavigateIntent();
  const userId = useSignedInUserId();
  // Loading and failure have no branch of their own: without stats the count is a dash, and the
  // buttons still work, as they need only the user's id. An empty list shows 0, because `??`
  // replaces only null and undefined.
  const { data: stats } = useProfileStats();

  return (
    <YStack gap="2">
      <XStack gap="2">
        {lists.map(({ status, labelKey, ground }) => {
          const { icon: Icon, iconColor } = statusLooks[status];
          return (
            <BareButton
              key={status}
              flex={1}
              flexBasis={0}
              minH={48}
              gap="2"
              px="3"
              rounded="3"
              bg={ground}
              disabled={!userId}
              onPress={() => userId && navigate(routes.profileCollection(userId, status))}
            >
              <Icon size={18} color={theme[iconColor].val} />
              <SizableText flex={1} size="3" lineHeight="18px" fontWeight="600" text="left">
                {t(labelKey)}
              </SizableText>
              <SizableText size="4" fontWeight="700">
                {stats?.collection[status] ?? '—'}
              </SizableText>
            </BareButton>
          );
        })}
      </XStack>
      <Note size="2">{t('trading.discovery.listsHint')}</Note>
    </YStack>
  );
}
