/*
 * Reads free-play attempts and shapes them for the device. Lookups of an attempt are bound to its
 * owner, while rounds are fetched by attempt id alone, so an attempt is looked up before its
 * rounds. readAttempt joins both into the record that starting, resuming and completing a game
 * return. The solutions stay out of that record.
 */
import type { Selectable } from 'kysely';
import type { GameAttempt, GameMode, GameRound, GameScope } from '@/domain/records/games';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import type { Tables } from '../../../database/tables';
import { describePicture, pictureAddress } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { notFound } from '../../../http/ServiceError';
import { difficultyConfig, type Option } from './rules';

export type StoredRound = Selectable<Tables['gameRound']> & { options: Option[] };

/**
 * Both lookups build on this query, so neither can miss the filter on the owner. The narrowed type
 * has no effect at run time.
 */
const selectAttempts = (userId: string) =>
  query.selectFrom('gameAttempt').selectAll().where('userId', '=', userId).$narrowType<{ scope: GameScope }>();

/**
 * At most one row is expected, since startAttempt refuses a second open game.
 */
export const findActiveAttempt = (database: Database, userId: string) =>
  database.get(selectAttempts(userId).where('completedAt', 'is', null));

/** Another collector's attempt is as unknown as one that was left. */
export function requireAttempt(database: Database, userId: string, attemptId: string) {
  const attempt = database.get(selectAttempts(userId).where('id', '=', attemptId));
  if (!attempt) throw notFound('Attempt');
  return attempt;
}

/**
 * Callers rely on the order: answerRound slices by position, and listUnbrokenAnswers stops at the
 * first gap.
 */
export const readRounds = (database: Database, attemptId: string): StoredRound[] =>
  database.all(
    query
      .selectFrom('gameRound')
      .selectAll()
      .where('attemptId', '=', attemptId)
      .orderBy('position')
      .$castTo<StoredRound>(),
  );

export function readActiveAttempt(database: Database, reader: Reader): GameAttempt | null {
  const active = findActiveAttempt(database, reader.userId);
  return active ? readAttempt(database, reader, active.id) : null;
}

export function readAttempt(database: Database, { userId, origin }: Reader, attemptId: string): GameAttempt {
  const { id, mode, scope, score, maximumScore } = requireAttempt(database, userId, attemptId);
  const rounds = readRounds(database, id);
  return {
    id,
    mode,
    scope,
    rounds: rounds.map((round) => describeRound(origin, mode, round)),
    answers: listUnbrokenAnswers(mode, rounds),
    difficultyConfig,
    score: score ?? undefined,
    maximumScore,
  };
}

function describeRound(origin: string, mode: GameMode, { id, imageKey, options }: StoredRound): GameRound {
  // The storage key of each cover is taken out and replaced by a picture, or null without one. All
  // options are sent, including those beyond the choice count of the current difficulty.
  const shown = options.map(({ imageKey: cover, ...option }) => ({
    ...option,
    image: describePicture(origin, cover).image ?? null,
  }));
  if (mode === 'chronology') return { id, mode, items: shown };
  return { id, mode, photocard: { image: pictureAddress(origin, imageKey ?? '', 'large') }, choices: shown };
}

/** A device goes on behind the last answer that it is told of, so those behind a gap are left out. */
function listUnbrokenAnswers(mode: GameMode, rounds: StoredRound[]): GameAttempt['answers'] {
  const answers: GameAttempt['answers'] = [];
  for (const { id, answer, difficulty, isCorrect } of rounds) {
    // If rounds 0, 1 and 3 are answered, only 0 and 1 are listed. The comparison is with null
    // because a wrong answer, stored as false, must not end the list.
    if (answer === null || difficulty === null || isCorrect === null) break;
    // Answers are stored as lists; outside chronology the device gets the single id back.
    answers.push({ roundId: id, answer: mode === 'chronology' ? answer : (answer[0] ?? ''), difficulty, isCorrect });
  }
  return answers;
}
