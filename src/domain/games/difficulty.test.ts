import {
  capGameDifficultyForCapacity,
  choiceCountForGameDifficulty,
  resolveGameDifficultySequence,
  type GameDifficultyConfig,
} from './difficulty';

const config: GameDifficultyConfig = {
  baselineDifficulty: 'start',
  correctAnswersToAdvance: 3,
  tiers: [
    { difficulty: 'easy', choiceCount: 3 },
    { difficulty: 'medium', choiceCount: 4 },
    { difficulty: 'hard', choiceCount: 6 },
  ],
};

test.each([
  ['no answer', '', 3, 'start'],
  ['a run starts again after a step', '++++', 3, 'start easy easy medium medium'],
  ['a wrong answer ends a run', '++-++', 3, 'start easy easy easy easy easy'],
  ['an unknown result counts as wrong', '+?', 1, 'start medium easy'],
  ['the last tier is the end', '++++', 0, 'start medium hard hard hard'],
])('%s', (_what, answers, correctAnswersToAdvance, sequence) => {
  const results = Array.from(answers, (answer) => (answer === '?' ? null : answer === '+'));
  expect(resolveGameDifficultySequence(results, { ...config, correctAnswersToAdvance }).join(' ')).toBe(sequence);
});

test.each([
  ['hard', 6],
  ['unknown', 3],
])('%s rounds offer %i choices', (difficulty, choices) => {
  expect(choiceCountForGameDifficulty(difficulty, config)).toBe(choices);
});

test.each([
  ['hard', 6, 'hard'],
  ['hard', 5, 'medium'],
  ['easy', 6, 'easy'],
  ['hard', 2, 'start'],
  ['unknown', 6, 'start'],
])('a %s round with %i options is played at %s', (difficulty, capacity, expected) => {
  expect(capGameDifficultyForCapacity(difficulty, capacity, config)).toBe(expected);
});
