import {
  capGameDifficultyForCapacity,
  choiceCountForGameDifficulty,
  type GameDifficulty,
  type GameDifficultyConfig,
  resolveGameDifficultySequence,
} from '@/domain/games/difficulty';

export const ROUND_COUNT = 10;
export const FEWEST_OPTIONS = 3;
export const MOST_OPTIONS = 5;

export const difficultyConfig: GameDifficultyConfig = {
  baselineDifficulty: 1,
  correctAnswersToAdvance: 2,
  tiers: [
    { difficulty: 1, choiceCount: FEWEST_OPTIONS },
    { difficulty: 2, choiceCount: 4 },
    { difficulty: 3, choiceCount: MOST_OPTIONS },
  ],
};

export type Option = { id: string; label: string; imageKey: string | null };

/** `solution` holds the right choice, or all options from the oldest to the newest. */
export type DrawnRound = { imageKey: string | null; options: Option[]; solution: string[] };

/** One for each round so far; null where its answer hasn't arrived. */
type Verdicts = readonly (boolean | null)[];

export const difficultyAfter = (verdicts: Verdicts): GameDifficulty =>
  resolveGameDifficultySequence(verdicts, difficultyConfig).at(-1) ?? difficultyConfig.baselineDifficulty;

/**
 * The difficulties at which a round may have been shown, the likeliest first. A device that misses a verdict plays on
 * at the difficulty it had, so each one that the game has reached is possible.
 */
export const listPossibleDifficulties = ({ options }: DrawnRound, earlier: Verdicts): GameDifficulty[] =>
  resolveGameDifficultySequence(earlier, difficultyConfig)
    .map((difficulty) => capGameDifficultyForCapacity(difficulty, options.length, difficultyConfig))
    .toReversed();

/** Whether the answer is right; undefined when the round, shown at this difficulty, doesn't allow it. */
export function judge(round: DrawnRound, answer: readonly string[], difficulty: GameDifficulty): boolean | undefined {
  const shown = round.options.slice(0, choiceCountForGameDifficulty(difficulty, difficultyConfig)).map(({ id }) => id);
  const right = round.solution.filter((id) => shown.includes(id));
  const isAllowed =
    answer.length === right.length &&
    new Set(answer).size === answer.length &&
    answer.every((id) => shown.includes(id));
  return isAllowed ? answer.every((id, index) => id === right[index]) : undefined;
}
