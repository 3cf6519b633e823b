/*
 * Runs a player's attempt at the current daily challenge, from the start to the last answer. The
 * first start stores the rounds that all players share, and each player's attempt and answers are
 * kept apart from them. Answers are judged here against the stored round, and the state is then
 * read again for the response. Rounds open strictly in order, so a position in the revealed rounds
 * is also the position among the answers and among all rounds.
 */
import type { Selectable } from 'kysely';
import type {
  DailyChallengeAnswer,
  DailyChallengeAnswerResult,
  DailyChallengeAttempt,
  DailyChallengeRound,
} from '@/domain/records/games';
import type { DailyChallengeAnswerBody } from '@/domain/schemas/games';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import type { Tables } from '../../../database/tables';
import { describePicture, pictureAddress } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { ServiceError } from '../../../http/ServiceError';
import { updateBadges } from '../../badges/userBadges';
import { addRivalResults } from '../sample/rivals';
import { type Challenge, describeChallenge, findProgress, readCurrentChallenge } from './challenges';
import { type Choice, drawRounds } from './drawRounds';
import { countRemainingMs, pointsFor, VERDICT_MS } from './rules';

type StoredRound = Selectable<Tables['dailyChallengeRound']> & { choices: Choice[] };

/** Starts the attempt, or tells how it stands: starting again resets no clock. */
export function startChallenge(database: Database, reader: Reader, now: Date): DailyChallengeAttempt {
  const challenge = readCurrentChallenge(database, now);
  const startedAt = now.toISOString();
  const attempt = { userId: reader.userId, challengeId: challenge.id, startedAt, currentRoundStartedAt: startedAt };
  // Most starts find the challenge already stored, and the insert then does nothing. The same goes
  // for the attempt below, which is why its first startedAt survives a second start.
  database.run(query.insertInto('dailyChallenge').orIgnore().values(challenge));
  database.run(
    query
      .insertInto('dailyChallengeAttempt')
      .orIgnore()
      .values({ ...attempt, state: 'started' }),
  );
  // Rounds are missing only at the challenge's first start. Drawing them again would give the
  // players different ids.
  if (readRounds(database, challenge).length === 0) {
    database.run(query.insertInto('dailyChallengeRound').values(drawRounds(database, challenge.id)));
    addRivalResults(database, challenge, now);
  }
  return readAttempt(database, reader, challenge);
}

type GivenAnswer = DailyChallengeAnswerBody & { roundId: string };

/** A repeated answer gives the recorded result. */
export function answerChallengeRound(
  database: Database,
  reader: Reader,
  given: GivenAnswer,
  now: Date,
): DailyChallengeAnswerResult {
  const challenge = readCurrentChallenge(database, now);
  // This throws a 409 if the player has not started the current challenge, for instance when
  // midnight has passed since.
  const before = readAttempt(database, reader, challenge);
  const position = before.rounds.findIndex(({ id }) => id === given.roundId);
  // The revealed rounds leave out the right member, so the stored ones are needed to judge the
  // answer. A round that is unknown or not yet revealed has position -1, which finds nothing here
  // and ends in the 409.
  const allRounds = readRounds(database, challenge);
  const round = allRounds[position];
  if (!round) throw new ServiceError(409, 'This round is not open');

  // With one answer given, position 0 finds the recorded one and position 1 is still empty. A
  // repeat therefore never changes score or clock, whatever it selects.
  const answer = before.answers[position] ?? recordAnswer(database, reader.userId, before, round, given, now);
  // Read after the write, so that the new total and the newly opened round are in the response.
  const { attempt, rounds } = readAttempt(database, reader, challenge);
  const { score, usedRemainingMs, answeredAt: _answeredAt, ...verdict } = answer;
  return {
    ...verdict,
    awardedPoints: score,
    timing: { usedRemainingMs },
    attempt,
    nextRound: rounds[position + 1] ?? null,
  };
}

function recordAnswer(
  database: Database,
  userId: string,
  { attempt, config }: DailyChallengeAttempt,
  round: StoredRound,
  { selectedMemberId, remainingMs }: GivenAnswer,
  now: Date,
): DailyChallengeAnswer {
  // No choice at all is allowed through; it is recorded as a wrong answer with no time left.
  if (selectedMemberId && !round.choices.some(({ memberId }) => memberId === selectedMemberId)) {
    throw new ServiceError(422, 'This member is not among the choices');
  }
  // The round may start in the future, as the verdict is still showing. An answer 1000 ms early
  // gives -1000 here, and countRemainingMs caps the result at the full duration.
  const elapsedMs = now.getTime() - Date.parse(attempt.currentRoundStartedAt ?? attempt.startedAt);
  const usedRemainingMs = selectedMemberId ? countRemainingMs(remainingMs, elapsedMs, config.roundDurationMs) : 0;
  const score = selectedMemberId === round.memberId ? pointsFor(usedRemainingMs, config.roundDurationMs) : 0;
  const answer = { roundId: round.id, selectedMemberId, score, usedRemainingMs, answeredAt: now.toISOString() };
  database.run(query.insertInto('dailyChallengeAnswer').values({ ...answer, userId }));

  // Positions count from 0, so position 2 is the last of three.
  const isLast = round.position === config.roundCount - 1;
  const progress = isLast
    ? ({ state: 'completed', completedAt: answer.answeredAt, currentRoundStartedAt: null } as const)
    : { currentRoundStartedAt: new Date(now.getTime() + VERDICT_MS).toISOString() };
  // The total builds on the attempt as it was read before this answer: 895 so far and 750 now are
  // stored as 1645.
  database.run(
    query
      .updateTable('dailyChallengeAttempt')
      .set({ ...progress, totalScore: attempt.totalScore + score })
      .where((eb) => eb.and({ userId, challengeId: round.challengeId })),
  );
  // Runs after the update, when the attempt is already stored as completed.
  if (isLast) updateBadges(database, userId, 'games');
  return withVerdict(answer, round);
}

const readRounds = (database: Database, { id }: Challenge): StoredRound[] =>
  database.all(
    query
      .selectFrom('dailyChallengeRound')
      .selectAll()
      .where('challengeId', '=', id)
      .orderBy('position')
      .$castTo<StoredRound>(),
  );

/** With the rounds that are answered and the one that is open. */
function readAttempt(database: Database, { userId, origin }: Reader, challenge: Challenge): DailyChallengeAttempt {
  const attempt = findProgress(database, userId, challenge.id);
  if (!attempt) throw new ServiceError(409, 'The current challenge has not been started');
  const rounds = readRounds(database, challenge);
  // Rounds come in order of position, and so do the answers. An unanswered round adds nothing to
  // the list.
  const answers = rounds.flatMap((round) => {
    const given = query
      .selectFrom('dailyChallengeAnswer')
      .select(['roundId', 'selectedMemberId', 'score', 'usedRemainingMs', 'answeredAt'])
      .where((eb) => eb.and({ userId, roundId: round.id }));
    return database.all(given).map((answer) => withVerdict(answer, round));
  });
  // A running attempt shows one round more than it has answers: one answer reveals two rounds. A
  // completed one has no open round to add.
  const revealed = rounds.slice(0, answers.length + (attempt.state === 'started' ? 1 : 0));
  return {
    ...describeChallenge(challenge),
    attempt,
    answers,
    rounds: revealed.map((round) => describeRound(origin, round)),
  };
}

/**
 * The verdict is derived from the round each time and not stored with the answer. A selection of
 * null matches no member and is wrong.
 */
const withVerdict = (
  answer: Omit<DailyChallengeAnswer, 'isCorrect' | 'correctAnswer'>,
  { memberId, memberName }: StoredRound,
): DailyChallengeAnswer => ({
  ...answer,
  isCorrect: answer.selectedMemberId === memberId,
  correctAnswer: { memberId, name: memberName },
});

/**
 * Picks its fields by name, so that memberId and memberName stay on the service until the round is
 * answered.
 */
const describeRound = (origin: string, { id, position, imageKey, choices }: StoredRound): DailyChallengeRound => ({
  id,
  position,
  photocard: { image: pictureAddress(origin, imageKey, 'large') },
  choices: choices.map(({ imageKey: portrait, ...choice }) => ({
    ...choice,
    image: describePicture(origin, portrait).image ?? null,
  })),
});
