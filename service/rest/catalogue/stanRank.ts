import type { SelectQueryBuilder } from 'kysely';
import { query } from '../../database/query';

/** The best place that any of these artists has among a collector's favourites, from 0; null when none is there. */
export const stanRank = <From, Table extends keyof From>(
  userId: string,
  artistIds: SelectQueryBuilder<From, Table, { artistId: string }>,
) =>
  query
    .selectFrom('stan')
    .select(({ fn }) => fn.min('stan.rank').as('rank'))
    .where('stan.userId', '=', userId)
    .where('stan.artistId', 'in', artistIds);
