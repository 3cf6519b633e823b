/*
 * What a round view gets from the attempt, and how it hands an answer back; the type parameter
 * narrows `round` to one mode.
 */
import type { GameDifficulty, GameDifficultyConfig } from '@/domain/games/difficulty';
import type { GameAnswer, GameRound } from '@/domain/records/games';
import type { Verdict } from '../../verdictLooks';

export interface RoundViewProps<Round extends GameRound> {
  round: Round;
  difficulty: GameDifficulty;
  difficultyConfig: GameDifficultyConfig;
  /** While it is checked and its verdict shows. */
  given?: { answer: GameAnswer; verdict: Verdict };
  disabled: boolean;
  onAnswer: (answer: GameAnswer) => void;
}
