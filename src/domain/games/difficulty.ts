/** The service's name for a tier. It is only compared and shown. */
export type GameDifficulty = string | number;

interface GameDifficultyTier {
  difficulty: GameDifficulty;
  /** How many answers a round offers. */
  choiceCount: number;
}

export interface GameDifficultyConfig {
  /** The difficulty of the first round, and of rounds that no tier fits. */
  baselineDifficulty: GameDifficulty;
  /** Correct answers in a row that lead one tier up. */
  correctAnswersToAdvance: number;
  /** At least one, the easiest first. */
  tiers: readonly GameDifficultyTier[];
}

/**
 * The difficulty before the first answer and after each one; the last is that of the next round.
 * Only `true` counts as correct: an answer whose result is not known yet is null.
 */
export function resolveGameDifficultySequence(
  answers: readonly (boolean | null)[],
  { baselineDifficulty, correctAnswersToAdvance, tiers }: GameDifficultyConfig,
): GameDifficulty[] {
  const sequence = [baselineDifficulty];
  let position = 0;
  let run = 0;
  for (const answer of answers) {
    run = answer === true ? run + 1 : 0;
    if (answer !== true) {
      position = Math.max(position - 1, 0);
    } else if (run >= correctAnswersToAdvance) {
      position = Math.min(position + 1, tiers.length - 1);
      run = 0;
    }
    sequence.push(tiers[position]?.difficulty ?? baselineDifficulty);
  }
  return sequence;
}

/** A difficulty that no tier has offers as many choices as the easiest one. */
export function choiceCountForGameDifficulty(difficulty: GameDifficulty, { tiers }: GameDifficultyConfig): number {
  return tiers.find((tier) => tier.difficulty === difficulty)?.choiceCount ?? tiers[0]?.choiceCount ?? 0;
}

/** The hardest difficulty, up to the given one, whose choices a round with `capacity` options can fill. */
export function capGameDifficultyForCapacity(
  difficulty: GameDifficulty,
  capacity: number,
  { baselineDifficulty, tiers }: GameDifficultyConfig,
): GameDifficulty {
  const position = tiers.findIndex((tier) => tier.difficulty === difficulty);
  const fitting = tiers.slice(0, position + 1).filter((tier) => tier.choiceCount <= capacity);
  return fitting.at(-1)?.difficulty ?? baselineDifficulty;
}
