/*
 * Lists up to five attempts with mode, date and score, and renders nothing, not even the header,
 * when there are none.
 */
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { GamesProfile } from '@/domain/records/games';
import { formatDate } from '@/ui/dates/formatDate';
import { Card } from '@/ui/layout/Card';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { modeTitleKeys } from '../modeTitles';

/**
 * A cap, not a minimum: of 8 attempts the first five show, of 2 both do. Nothing is sorted here,
 * so the profile's order decides which ones are kept.
 */
const SHOWN_ATTEMPTS = 5;

export function RecentGamesActivity({ profile: { recentAttempts } }: { profile: GamesProfile }) {
  const { t } = useAppTranslation();
  if (recentAttempts.length === 0) return null;

  // The first row has no top border, so five rows get four dividing lines and none doubles the
  // card's edge.
  return (
    <YStack>
      <SectionHeader title={t('games.profile.recent')} />
      <Card role="list" px="3">
        {recentAttempts.slice(0, SHOWN_ATTEMPTS).map(({ id, mode, completedAt, score, maximumScore }, index) => (
          <XStack
            key={id}
            role="listitem"
            items="center"
            gap="3"
            py="2"
            borderTopWidth={index === 0 ? 0 : 1}
            borderColor="borderMuted"
          >
            <YStack flex={1} minW={0}>
              <SizableText size="4" fontWeight="600" numberOfLines={1}>
                {t(modeTitleKeys[mode])}
              </SizableText>
              <SizableText size="2" color="textMuted">
                {formatDate(completedAt, 'P')}
              </SizableText>
            </YStack>
            <SizableText size="4" fontWeight="700">{`${score}/${maximumScore}`}</SizableText>
          </XStack>
        ))}
      </Card>
    </YStack>
  );
}
