/*
 * Shows a photocard and the albums to choose from, and passes the id of the tapped album to
 * `onAnswer`. The difficulty decides which choices appear. Only the row whose id was given carries
 * the verdict.
 */
import { useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { clamp } from '@/domain/clamp';
import type { GuessAlbumRound } from '@/domain/records/games';
import { AppImage } from '@/ui/image/AppImage';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { Heading } from '@/ui/text/Heading';
import { AnswerRow } from '../../AnswerRow';
import { choicesForDifficulty } from '../session/choiceOrder';
import { AlbumCover } from './AlbumCover';
import type { RoundViewProps } from './roundView';

/** Leaves room for the five choices of the hardest round. */
function getPhotocardSize(screenHeight: number) {
  // About a fifth of the screen, held between 120 and 180. A height of 800 gives 168 by 121; 500
  // would give 105 and is raised to 120 by 86; 1000 would give 210 and is cut to 180 by 130.
  const height = clamp(Math.round(screenHeight * 0.21), 120, 180);
  return { height, width: Math.round(height * 0.72) };
}

export function GuessAlbumRoundView(props: RoundViewProps<GuessAlbumRound>) {
  const { round, difficulty, difficultyConfig, given, disabled, onAnswer } = props;
  const { t } = useAppTranslation();
  const tile = useTheme().surfaceStrong.val;
  // Follows the screen height, so the picture is sized anew when that changes.
  const size = getPhotocardSize(useScreenSize().height);

  return (
    <YStack gap="2">
      <YStack items="center" p="2" rounded="3" bg="surfaceMuted">
        <AppImage
          uri={round.photocard.image}
          accessibilityLabel={t('games.guessAlbum.imageA11y')}
          imageStyle={{ ...size, borderRadius: 12 }}
          backgroundColor={tile}
        />
      </YStack>
      <Heading level={2} fontSize="5" text="center">
        {t('games.guessAlbum.prompt')}
      </Heading>
      <YStack role="group" aria-label={t('games.guessAlbum.prompt')} gap="1-5">
        {choicesForDifficulty(round, difficulty, difficultyConfig).map(({ id, label, image }) => (
          <AnswerRow
            key={id}
            label={label}
            picture={<AlbumCover uri={image} />}
            verdict={given?.answer === id ? given.verdict : undefined}
            disabled={disabled}
            onPress={() => onAnswer(id)}
          />
        ))}
      </YStack>
    </YStack>
  );
}
