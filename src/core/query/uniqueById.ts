import { uniqueBy } from '@/domain/uniqueBy';

/** A list that changes while it is read repeats entries on its next page: each keeps its first place only. */
export const uniqueById = <Item extends { id: string }>(items: readonly Item[]): Item[] =>
  uniqueBy(items, ({ id }) => id);
