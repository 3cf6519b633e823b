/*
 * Draws one round: the counter with its countdown, the photocard with the verdict or the busy line
 * over its lower edge, and the choices. It keeps no state: round, feedback and the submitting flag
 * come in from the session, and a tap goes back out through onSelect. Feedback does two things to
 * the choices, locking them and marking them through getChoiceVerdict. The clock is merely passed
 * on to RoundCountdown.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { DailyChallengeChoice, DailyChallengeConfig, DailyChallengeRound } from '@/domain/records/games';
import { ignoreSecondTap } from '@/platform/second-tap';
import { AppImage } from '@/ui/image/AppImage';
import { Heading } from '@/ui/text/Heading';
import { AnswerRow } from '../../AnswerRow';
import { VerdictBanner } from '../../VerdictBanner';
import { toVerdict, type Verdict } from '../../verdictLooks';
import type { DailyChallengeFeedback } from '../challengeMachine';
import type { RoundClock } from '../createDailyChallengeSession';
import { BusyLine } from './BusyLine';
import { RoundCountdown } from './RoundCountdown';

/**
 * The height from which the card's area grows, up to 336. The photocard fills that height and gets
 * its width from the ratio 240 to 336, so at 160 high it is about 114 wide.
 */
const SMALLEST_CARD = 160;

interface GameplayStateProps {
  /**
   * While there is feedback this is the round it belongs to, even if the session has the next one
   * ready.
   */
  round: DailyChallengeRound;
  config: DailyChallengeConfig;
  clock: RoundClock;
  feedback: DailyChallengeFeedback | null;
  /**
   * Locks the choices between a tap and its verdict, so that a second answer can't be given
   * meanwhile.
   */
  isSubmitting: boolean;
  onSelect: (choice: DailyChallengeChoice) => void;
}

/**
 * With the clock running nobody should have to scroll or aim twice: two columns, a card that gives way on a small screen,
 * and the verdict lies over it.
 */
export function GameplayState({ round, config, clock, feedback, isSubmitting, onSelect }: GameplayStateProps) {
  const { t } = useAppTranslation();
  const tile = useTheme().surfaceMuted.val;
  // The answers come up where "Start" or those of the last round were, and one that is given stays.
  useLayoutEffect(ignoreSecondTap, [round.id]);

  return (
    <YStack grow={1} gap="3">
      <RoundCountdown clock={clock} durationMs={config.roundDurationMs}>
        <Heading level={2}>
          {t('dailyChallenge.roundCounter', { current: round.position + 1, total: config.roundCount })}
        </Heading>
      </RoundCountdown>
      <YStack position="relative" items="center" grow={1} flexBasis={SMALLEST_CARD} maxH={336}>
        <AppImage
          uri={round.photocard.image}
          accessibilityLabel={t('games.guessAlbum.imageA11y')}
          containerStyle={styles.photocard}
          backgroundColor={tile}
        />
        <YStack position="absolute" l={0} r={0} b={0}>
          {feedback ? <FeedbackBanner feedback={feedback} /> : null}
          {isSubmitting ? (
            <View self="center" mb="3" px="3" py="1-5" rounded={1000} bg="surfaceSubtle">
              <BusyLine text={t('dailyChallenge.submitting')} />
            </View>
          ) : null}
        </YStack>
      </YStack>
      <XStack flexWrap="wrap" gap="2">
        {round.choices.map((choice) => (
          <ChoiceOption
            key={choice.memberId}
            choice={choice}
            verdict={getChoiceVerdict(choice, feedback)}
            disabled={isSubmitting || !!feedback}
            onSelect={onSelect}
          />
        ))}
      </XStack>
    </YStack>
  );
}

interface ChoiceOptionProps {
  choice: DailyChallengeChoice;
  verdict: Verdict | undefined;
  disabled: boolean;
  onSelect: (choice: DailyChallengeChoice) => void;
}

/**
 * The rest, verdict and disabled, goes to AnswerRow as it is.
 */
function ChoiceOption({ choice, onSelect, ...row }: ChoiceOptionProps) {
  const tile = useTheme().surfaceMuted.val;
  // A basis of 40% lets two choices share a line, as a third would need 120%. Growing then fills
  // the line, and an odd last choice takes the full width.
  return (
    <View grow={1} flexBasis="40%" minW={0}>
      <AnswerRow
        {...row}
        label={choice.name}
        picture={<AppImage uri={choice.image} imageStyle={styles.portrait} backgroundColor={tile} />}
        onPress={() => onSelect(choice)}
      />
    </View>
  );
}

/**
 * If m1 is correct and m2 was selected, m1 gets 'right', m2 gets 'wrong' and the others get
 * nothing. Without feedback both comparisons are against undefined, so no choice is marked.
 */
function getChoiceVerdict(
  { memberId }: DailyChallengeChoice,
  feedback: DailyChallengeFeedback | null,
): Verdict | undefined {
  // This must come before the check of the selection: a correct selection matches both ids and
  // would otherwise be marked 'wrong'.
  if (memberId === feedback?.response.correctAnswer.memberId) return 'right';
  return memberId === feedback?.response.selectedMemberId ? 'wrong' : undefined;
}

function FeedbackBanner({ feedback: { response, timedOut } }: { feedback: DailyChallengeFeedback }) {
  const { t } = useAppTranslation();
  const judged = response.isCorrect ? 'correct' : 'incorrect';
  // Running out of time takes precedence in the wording, while the banner's look still follows
  // isCorrect. The outcome is also part of the translation keys, so 'timeout' needs both a timeout
  // and a timeoutDetail text.
  const outcome = timedOut ? 'timeout' : judged;
  // The member named here is the correct one, whichever was selected.
  const values = { member: response.correctAnswer.name, points: response.awardedPoints };
  return (
    <VerdictBanner
      verdict={toVerdict(response.isCorrect)}
      title={t(`dailyChallenge.${outcome}`)}
      detail={t(`dailyChallenge.${outcome}Detail`, values)}
    />
  );
}

const styles = StyleSheet.create({
  photocard: { position: 'absolute', top: 0, bottom: 0, aspectRatio: 240 / 336, borderRadius: 18 },
  portrait: { width: 42, height: 42, borderRadius: 21 },
});
