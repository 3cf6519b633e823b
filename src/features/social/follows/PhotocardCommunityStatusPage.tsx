/*
 * Shows how many collectors hold a card in one status and who they are, with a row of tabs to move
 * between the statuses. The card's id and the status both come from the route, and the page keeps
 * no state of its own. Pressing a tab rewrites the status parameter, and from that the title, the
 * summary, the selected tab and the list all follow on the next render. The counts come from one
 * query for the card, the collectors from another that also depends on the status.
 */
import { router, Stack, useLocalSearchParams } from 'expo-router';
import { Separator, SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import { usePhotocardCommunityStats, usePhotocardCommunityUsers } from '@/features/collection/statuses/queries';
import { statusLooks } from '@/ui/entity/statusLooks';
import { BareButton } from '@/ui/forms/BareButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { CollectorList } from './CollectorList';

/** The collectors who hold one card in one status. */
export function PhotocardCommunityStatusPage() {
  const { t } = useAppTranslation();
  const params = useLocalSearchParams<{ initialPhotocardId: string; status: string }>();
  // A route parameter can be any text, so it is looked up among the known statuses. A missing or
  // unknown one, such as 'foo', becomes 'have'. The translation keys, statusLooks and the users'
  // query below all rely on having a real status here.
  const status = ALL_CARD_STATUSES.find((known) => known === params.status) ?? 'have';
  // Asked by card alone: the answer is indexed by status, so a change of tab only picks another
  // number from the same data.
  const stats = usePhotocardCommunityStats(params.initialPhotocardId);
  const users = usePhotocardCommunityUsers(params.initialPhotocardId, status);

  // The key on CollectorList makes a change of tab mount a new list, so nothing it holds is
  // carried over from the previous status. Its retry reads the counts too, which keeps the number
  // above in step with the rows. Pressing the tab that is already selected does nothing.
  return (
    <YStack flex={1} bg="background">
      <Stack.Screen options={{ title: t(`photocard.status.${status}`) }} />
      <YStack mx="4" mt="4" mb="3" p="3" gap="3" rounded={12} bg="surfaceMuted">
        <Summary status={status} count={stats.data?.[status]} isLoading={stats.isLoading} />
        <XStack role="tablist" gap="1-5">
          {ALL_CARD_STATUSES.map((chip) => (
            <StatusChip
              key={chip}
              status={chip}
              isSelected={chip === status}
              onPress={() => chip !== status && router.setParams({ status: chip })}
            />
          ))}
        </XStack>
      </YStack>
      <Separator borderWidth={0} borderBottomWidth={1} borderColor="borderMuted" />
      <CollectorList
        key={status}
        query={users}
        emptyText={t([`photocard.community.${status}.empty`, 'photocard.communityEmpty'])}
        onRetry={() => Promise.all([users.refetch(), stats.refetch()])}
      />
    </YStack>
  );
}

/**
 * While loading, the count is ignored. Afterwards a missing count shows a dash, but 0 shows as 0,
 * because ?? replaces only null and undefined. The loading row is 42 high, like the number's line,
 * so the subtitle stays where it is when the number arrives.
 */
function Summary({ status, count, isLoading }: { status: CardStatus; count: number | undefined; isLoading: boolean }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  // The hue is the stem of a colour's name and the step is appended: 5 for the circle and 11 for
  // the icon here, 3 and 8 in StatusChip. A status whose hue has no step 11 in the theme would
  // throw at .val.
  const { icon: Icon, hue } = statusLooks[status];
  return (
    <YStack gap="1" px="1">
      <XStack items="center" gap="2">
        <View p="2" rounded={1000} bg={`${hue}5`}>
          <Icon size={16} strokeWidth={2.25} color={theme[`${hue}11`].val} />
        </View>
        <SizableText shrink={1} size="2" fontWeight="700" color="textMuted" textTransform="uppercase">
          {t([`photocard.community.${status}.title`, 'photocard.collectors'])}
        </SizableText>
      </XStack>
      {isLoading ? (
        <XStack minH={42} items="center" gap="2">
          <AppSpinner aria-hidden />
          <SizableText color="textMuted">{t('loading')}</SizableText>
        </XStack>
      ) : (
        <SizableText testID="collector-count" fontSize={36} lineHeight="42px" fontWeight="700">
          {count?.toLocaleString() ?? '—'}
        </SizableText>
      )}
      <SizableText size="3" lineHeight="19px" color="textMuted">
        {t([`photocard.community.${status}.subtitle`, 'photocard.collectorsSubtitle'])}
      </SizableText>
    </YStack>
  );
}

function StatusChip({ status, isSelected, onPress }: { status: CardStatus; isSelected: boolean; onPress: () => void }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  // Unlike hue, iconColor is a whole theme key. The border keeps its width of 1 when unselected
  // and merely turns transparent, so selecting a chip adds no border width to the row.
  const { icon: Icon, hue, iconColor } = statusLooks[status];
  return (
    <BareButton
      role="tab"
      aria-selected={isSelected}
      // By need, so that the longest name of a language finds room.
      grow={1}
      shrink={1}
      minW={56}
      minH={52}
      flexDirection="column"
      gap="0-5"
      px="1"
      rounded="3"
      borderWidth={1}
      borderColor={isSelected ? `${hue}8` : 'transparent'}
      bg={isSelected ? `${hue}3` : 'background'}
      onPress={onPress}
    >
      <Icon size={16} strokeWidth={2.25} color={theme[iconColor].val} />
      <SizableText size="2" lineHeight="16px" maxW="100%" fontWeight={isSelected ? '700' : '500'} numberOfLines={1}>
        {t(`photocard.status.${status}`)}
      </SizableText>
    </BareButton>
  );
}
