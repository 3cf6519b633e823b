/*
 * Shows the finished challenge: a summary, the total score, the rankings and the time until the
 * next one. ResultState uses the score and the count itself and passes all that concerns ranks on
 * to Rankings. The count, the ranks and the countdown can each be missing, and each has a text to
 * fall back on, so the result never waits for the leaderboards.
 */
import Trophy from 'lucide-react-native/icons/trophy';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { MonthlyLeaderboard } from '@/domain/records/games';
import { Card } from '@/ui/layout/Card';
import { SuccessReveal } from '@/ui/motion/SuccessReveal';
import { Heading } from '@/ui/text/Heading';
import { Emblem } from '../../Emblem';
import { GradientPanel } from '../../GradientPanel';
import { useResetCountdown } from '../useResetCountdown';
import { BusyLine } from './BusyLine';
import { Metric } from './Metric';

interface RankingsProps {
  /**
   * Null both when the board wasn't read and when it holds no rank for the user; areRanksUnknown
   * decides which text is shown.
   */
  dailyRank: number | null;
  monthlyRank: number | null;
  monthlyUser: MonthlyLeaderboard['currentUser'];
  isLoadingRanks: boolean;
  /** A leaderboard could not be read: a missing rank then doesn't mean that there is none. */
  areRanksUnknown: boolean;
}

interface ResultStateProps extends RankingsProps {
  /**
   * The caller passes the higher of the attempt's score and the status's, so the figure doesn't
   * drop when one of them lags behind.
   */
  totalScore: number;
  /** Null when only the status tells of the attempt. */
  correctCount: number | null;
  roundCount: number;
  nextResetAt: string;
}

export function ResultState({ totalScore, correctCount, roundCount, nextResetAt, ...rankings }: ResultStateProps) {
  const { t } = useAppTranslation();
  // Once this is empty, the closing line drops the countdown and still says that there is no
  // replay.
  const time = useResetCountdown(nextResetAt);
  // Of 5 rounds, 5 correct is perfect and 4 is not. An unknown count is null, never equals the
  // number of rounds, and so gets the plain gradient.
  const isPerfect = correctCount === roundCount;

  return (
    <YStack gap="3">
      <SuccessReveal>
        <GradientPanel
          gradient={isPerfect ? ['color8', 'color10'] : ['color7', 'color9']}
          items="center"
          gap="2"
          py="6"
        >
          <Emblem icon={Trophy} size={72} />
          <Heading level={2} fontSize="8" lineHeight="30px" text="center">
            {t('dailyChallenge.complete')}
          </Heading>
          <SizableText size="4" text="center">
            {correctCount === null
              ? t('dailyChallenge.completedToday')
              : t('dailyChallenge.correctSummary', { correct: correctCount, total: roundCount })}
          </SizableText>
        </GradientPanel>
      </SuccessReveal>
      <Metric large label={t('dailyChallenge.totalScore')} value={totalScore} />
      <Rankings {...rankings} />
      <SizableText size="3" color="textMuted" text="center">
        {time ? t('dailyChallenge.noReplayWithCountdown', { time }) : t('dailyChallenge.noReplay')}
      </SizableText>
    </YStack>
  );
}

/**
 * The minimum height keeps the card from shrinking to a single line while the ranks load, so what
 * lies below moves less when the three rows arrive.
 */
function Rankings({ dailyRank, monthlyRank, monthlyUser, isLoadingRanks, areRanksUnknown }: RankingsProps) {
  const { t } = useAppTranslation();
  // One flag covers both boards: if either has no data, a missing rank reads as unavailable in
  // both rows. A rank that did arrive is still shown.
  const noRank = areRanksUnknown ? t('dailyChallenge.unavailable') : t('dailyChallenge.unranked');
  // Rank 3 reads "#3"; null, and 0 as well, gives the fallback text.
  const formatRank = (rank: number | null) => (rank ? `#${rank}` : noRank);
  // This depends on the user's monthly entry and not on the flag. An entry without a day count
  // shows 0 days.
  const progress = monthlyUser
    ? t('dailyChallenge.monthlyPoints', { score: monthlyUser.totalScore, days: monthlyUser.daysPlayed ?? 0 })
    : t('dailyChallenge.unavailable');

  return (
    <Card gap="2" p="3">
      <Heading level={3}>{t('dailyChallenge.rankings')}</Heading>
      <YStack minH={88} justify="center" gap="2">
        {isLoadingRanks ? (
          <BusyLine text={t('dailyChallenge.loadingRanks')} />
        ) : (
          <>
            <ResultRow label={t('dailyChallenge.dailyRank')} value={formatRank(dailyRank)} />
            <ResultRow label={t('dailyChallenge.monthlyRank')} value={formatRank(monthlyRank)} />
            <ResultRow label={t('dailyChallenge.monthlyProgress')} value={progress} />
          </>
        )}
      </YStack>
    </Card>
  );
}

function ResultRow({ label, value }: { label: string; value: string }) {
  return (
    <XStack items="center" gap="3">
      <SizableText flex={1} size="4" color="textMuted">
        {label}
      </SizableText>
      <SizableText size="4" fontWeight="700">
        {value}
      </SizableText>
    </XStack>
  );
}
