/*
 * Maps the HTTP paths of free play and the daily challenge to the functions that do the work. A
 * handler takes the user or reader from the session, validates a body where there is one, and
 * sends the result as JSON. Whatever changes data runs inside database.write, while plain reads
 * use the database directly. The current time is supplied here for the profile and the daily
 * challenge.
 */
import { Hono } from 'hono';
import {
  completeGameAttemptSchema,
  dailyChallengeAnswerSchema,
  gameRoundAnswerSchema,
  startGameAttemptSchema,
} from '@/domain/schemas/games';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody } from '../../http/validate';
import type { Service } from '../../Service';
import { readChallengeStatus } from './daily/challenges';
import { readDailyLeaderboard, readMonthlyLeaderboard } from './daily/leaderboards';
import { answerChallengeRound, startChallenge } from './daily/playChallenge';
import { abandonAttempt, answerRound, completeAttempt, startAttempt } from './free-play/playAttempt';
import { readActiveAttempt } from './free-play/readAttempt';
import { readGamesProfile } from './readGamesProfile';

const freePlayRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/profile', (c) => c.json(readGamesProfile(database, currentUser(c).id, new Date())))
    .get('/attempts/active', (c) => c.json(readActiveAttempt(database, readerOf(c))))
    .post('/attempts', async (c) => {
      // The body is awaited before the write begins, so a slow upload doesn't hold the write up.
      // The other handlers with a body keep this order too.
      const game = await readBody(c, startGameAttemptSchema);
      return c.json(await database.write(() => startAttempt(database, readerOf(c), game)), 201);
    })
    .delete('/attempts/:id', async (c) => {
      await database.write(() => abandonAttempt(database, currentUser(c).id, c.req.param('id')));
      return c.body(null, 204);
    })
    .post('/attempts/:attemptId/rounds/:roundId/answer', async (c) => {
      // The attemptId and roundId of the path join the validated body to make the one object that
      // answerRound takes.
      const given = { ...c.req.param(), ...(await readBody(c, gameRoundAnswerSchema)) };
      return c.json(await database.write(() => answerRound(database, currentUser(c).id, given)));
    })
    .post('/attempts/:id/complete', async (c) => {
      const completion = await readBody(c, completeGameAttemptSchema);
      // Asking again is fine: completeAttempt then returns the stored result, with newlyCompleted
      // false.
      return c.json(await database.write(() => completeAttempt(database, readerOf(c), c.req.param('id'), completion)));
    });

const dailyChallengeRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/status', (c) => c.json(readChallengeStatus(database, currentUser(c).id, new Date())))
    .post('/start', async (c) => c.json(await database.write(() => startChallenge(database, readerOf(c), new Date()))))
    .post('/rounds/:roundId/answer', async (c) => {
      const given = { ...c.req.param(), ...(await readBody(c, dailyChallengeAnswerSchema)) };
      // The clock is read inside the callback, so the time is that of the write and not of the
      // request's arrival. This can matter around midnight, when the challenge changes.
      return c.json(await database.write(() => answerChallengeRound(database, readerOf(c), given, new Date())));
    })
    .get('/leaderboard/daily', (c) => c.json(readDailyLeaderboard(database, currentUser(c).id, new Date())))
    .get('/leaderboard/monthly', (c) => c.json(readMonthlyLeaderboard(database, currentUser(c).id, new Date())));

export const gameRoutes = (service: Service) =>
  new Hono<SignedIn>()
    .route('/gamification/games', freePlayRoutes(service))
    .route('/gamification/daily-challenge', dailyChallengeRoutes(service));
