import { compareTexts } from '@/core/i18n/compareTexts';
import {
  choiceCountForGameDifficulty,
  type GameDifficulty,
  type GameDifficultyConfig,
} from '@/domain/games/difficulty';
import type { GameOption, GuessAlbumRound } from '@/domain/records/games';

const FNV_OFFSET_BASIS = 2_166_136_261;
const FNV_PRIME = 16_777_619;

/** 32-bit FNV-1a. */
function hash(key: string): number {
  let value = FNV_OFFSET_BASIS;
  for (let position = 0; position < key.length; position++) {
    value = Math.imul(value ^ (key.codePointAt(position) ?? 0), FNV_PRIME);
  }
  return value >>> 0;
}

/** The choices that a round shows. They look shuffled, but stand the same way after a restart and on another device. */
export function choicesForDifficulty(
  round: GuessAlbumRound,
  difficulty: GameDifficulty,
  config: GameDifficultyConfig,
): GameOption[] {
  const rank = ({ id }: GameOption) => hash(`${round.id}:${difficulty}:${id}`);
  return round.choices
    .slice(0, choiceCountForGameDifficulty(difficulty, config))
    .sort((a, b) => rank(a) - rank(b) || compareTexts(a.id, b.id));
}
