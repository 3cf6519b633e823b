import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { notFound } from '../../http/ServiceError';

/** For tests that must win or lose: the id of a round's right album or member, or its albums from the oldest on. */
export function readSolution(database: Database, roundId: string): string[] {
  const [ofGame] = database.column(query.selectFrom('gameRound').select('solution').where('id', '=', roundId));
  const solution =
    ofGame ?? database.column(query.selectFrom('dailyChallengeRound').select('memberId').where('id', '=', roundId));
  if (solution.length === 0) throw notFound('Round');
  return solution;
}
