import { type Expression, expressionBuilder, type SelectQueryBuilder, type SqlBool } from 'kysely';
import { contains, query } from '../../database/query';
import type { Tables } from '../../database/tables';

/**
 * Whether a search means this album or member. "foxlight songi" names the group as well: each word may stand in the name of
 * one of the `artists`, given as their ids, but at least one in the record's own.
 */
export function hasWords<From, Table extends keyof From>(
  text: string,
  isInOwnName: (word: string) => Expression<SqlBool>,
  artists: SelectQueryBuilder<From, Table, { artistId: string }>,
) {
  const { and, exists, or } = expressionBuilder<Tables>();
  const words = text.trim().split(/\s+/);
  const isInArtistsName = (word: string) =>
    exists(
      query
        .selectFrom('artist')
        .select('id')
        .where('id', 'in', artists)
        .where(({ ref }) => contains(ref('name'), word)),
    );
  return and([or(words.map(isInOwnName)), ...words.map((word) => or([isInOwnName(word), isInArtistsName(word)]))]);
}
