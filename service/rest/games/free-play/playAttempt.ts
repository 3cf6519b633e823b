/*
 * Plays a free-play game against the gameAttempt and gameRound tables. A start stores the attempt
 * with its drawn rounds, answers then fill in the rounds, and a completion judges what is still
 * open and fixes the score. An attempt is open while its completedAt is null. Both ways of
 * answering end in recordAnswer, and a verdict that is already stored is read back instead of
 * judged again. The routes call these functions inside database.write.
 */
import { randomUUID } from 'node:crypto';
import { clamp } from '@/domain/clamp';
import type { GameDifficulty } from '@/domain/games/difficulty';
import type { CompletedGameAttempt, GameAnswer, GameAnswerResult, GameAttempt } from '@/domain/records/games';
import type { GameCompletion, StartGameAttempt } from '@/domain/schemas/games';
import { type Picks, picksFor } from '../../../art/picks';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import type { Reader } from '../../../http/reader';
import { notFound, ServiceError } from '../../../http/ServiceError';
import { updateBadges } from '../../badges/userBadges';
import { drawRounds } from './drawRounds';
import { findActiveAttempt, readAttempt, readRounds, requireAttempt, type StoredRound } from './readAttempt';
import { difficultyAfter, judge, listPossibleDifficulties } from './rules';

export function startAttempt(
  database: Database,
  reader: Reader,
  game: StartGameAttempt,
  picks: Picks = picksFor(randomUUID()),
): GameAttempt {
  const { userId } = reader;
  // A collector has one open game at a time, so the old one must be completed or abandoned before
  // a new one starts.
  if (findActiveAttempt(database, userId)) throw new ServiceError(409, 'Another game is still running');
  const rounds = drawRounds(database, userId, game, picks);
  const id = randomUUID();
  const startedAt = new Date().toISOString();
  // The score counts right answers, so the number of drawn rounds is the most that can be reached.
  database.run(query.insertInto('gameAttempt').values({ ...game, id, userId, maximumScore: rounds.length, startedAt }));
  // The position counts from 0 without gaps. readRounds sorts by it, and answerRound uses it as an
  // index.
  database.run(
    query
      .insertInto('gameRound')
      .values(rounds.map((round, position) => ({ ...round, id: randomUUID(), attemptId: id, position }))),
  );
  return readAttempt(database, reader, id);
}

/**
 * An unknown attempt ends in requireAttempt's not-found error, a completed one in a conflict.
 */
function requireOpenAttempt(database: Database, userId: string, attemptId: string) {
  const attempt = requireAttempt(database, userId, attemptId);
  if (attempt.completedAt) throw new ServiceError(409, 'This game is completed');
  return attempt;
}

export function abandonAttempt(database: Database, userId: string, attemptId: string): void {
  const { id } = requireOpenAttempt(database, userId, attemptId);
  database.run(query.deleteFrom('gameAttempt').where('id', '=', id));
}

type GivenAnswer = { attemptId: string; roundId: string; answer: GameAnswer };

/** Earlier rounds may be open: answers that were given without a connection arrive only with the completion. */
export function answerRound(database: Database, userId: string, given: GivenAnswer): GameAnswerResult {
  // readRounds doesn't look at the owner, so the attempt must be checked first.
  const rounds = readRounds(database, requireOpenAttempt(database, userId, given.attemptId).id);
  const round = rounds.find(({ id }) => id === given.roundId);
  if (!round) throw notFound('Round');
  // For the round at position 3 these are the verdicts of rounds 0 to 2, with null for each that
  // is still open.
  const earlier = rounds.slice(0, round.position).map(({ isCorrect }) => isCorrect);
  // Only null leads to judging: a stored false stands as well, so a repeated request gets the
  // first verdict whatever answer it carries.
  const isCorrect =
    round.isCorrect ?? recordAnswer(database, round, given.answer, listPossibleDifficulties(round, earlier));
  return { isCorrect, nextDifficulty: difficultyAfter([...earlier, isCorrect]) };
}

/** Recorded answers stand. The attempt is completed once, whichever device asks and however often. */
export function completeAttempt(
  database: Database,
  reader: Reader,
  attemptId: string,
  completion: GameCompletion,
): CompletedGameAttempt {
  // A completed attempt is accepted here, unlike in requireOpenAttempt, because a repeated
  // completion must get the stored result and not an error.
  const attempt = requireAttempt(database, reader.userId, attemptId);
  const newlyCompleted = attempt.completedAt === null;
  if (newlyCompleted) {
    const score = judgeOpenRounds(database, attemptId, completion.answers).filter(Boolean).length;
    // The device's time lets a game count for the day it was played on, but its clock may be wrong.
    const time = clamp(Date.parse(completion.completedAt), Date.parse(attempt.startedAt), Date.now());
    // For a game started at 10:00 and reported at 10:20, a device time of 09:50 becomes 10:00 and
    // one of 11:00 becomes 10:20.
    const completedAt = new Date(time).toISOString();
    database.run(query.updateTable('gameAttempt').set({ score, completedAt }).where('id', '=', attemptId));
    updateBadges(database, reader.userId, 'games');
  }
  return { ...readAttempt(database, reader, attemptId), newlyCompleted };
}

/** Tells the verdicts of all rounds. */
function judgeOpenRounds(database: Database, attemptId: string, answers: GameCompletion['answers']): boolean[] {
  const rounds = readRounds(database, attemptId);
  // One stray answer refuses the whole completion before any round is judged.
  if (answers.some(({ roundId }) => !rounds.some(({ id }) => id === roundId))) {
    throw new ServiceError(422, 'An answer belongs to no round of this game');
  }
  // Grows in the order of the rounds, so at each round it holds exactly the verdicts before it,
  // without the nulls that answerRound may meet.
  const verdicts: boolean[] = [];
  for (const round of rounds) {
    const given = answers.find(({ roundId }) => roundId === round.id);
    if (round.isCorrect !== null) {
      verdicts.push(round.isCorrect);
    } else if (given) {
      // The device names the difficulty at which it showed the round. If the game can't have
      // reached it, the list is empty and recordAnswer refuses the answer.
      const named = listPossibleDifficulties(round, verdicts).filter((difficulty) => difficulty === given.difficulty);
      verdicts.push(recordAnswer(database, round, given.answer, named));
    } else {
      throw new ServiceError(422, `Round ${round.position + 1} has no answer`);
    }
  }
  return verdicts;
}

/** Judges at the first of the difficulties that allows the answer. */
function recordAnswer(
  database: Database,
  round: StoredRound,
  given: GameAnswer,
  difficulties: GameDifficulty[],
): boolean {
  // A single choice comes as a string and a chronology as a list; from here on both are lists.
  const answer = [given].flat();
  for (const difficulty of difficulties) {
    const isCorrect = judge(round, answer, difficulty);
    // Only undefined moves on, as false is a verdict. If the difficulties are 1 and then 2 and the
    // answer is the fourth option, 1 shows just three options, so 2 with its four decides.
    if (isCorrect === undefined) continue;
    const recorded = { answer, difficulty: Number(difficulty), isCorrect };
    database.run(query.updateTable('gameRound').set(recorded).where('id', '=', round.id));
    return isCorrect;
  }
  // Also reached when the list of difficulties is empty.
  throw new ServiceError(422, 'This answer is not among those that the round offered');
}
