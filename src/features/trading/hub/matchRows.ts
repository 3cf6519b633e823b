import type { TradingMatch, TradingPage } from '@/domain/records/trading';
import { uniqueBy } from '@/domain/uniqueBy';

/** "mutual": each has cards that the other wants. "partial": only one has. */
export type MatchSection = 'mutual' | 'partial';

export type MatchRow = { candidate: TradingMatch; section: MatchSection };

/** The mutual matches, then the partial ones. A collector who comes twice keeps the first row. */
export function buildMatchRows(pages: Record<MatchSection, TradingPage<TradingMatch>[] | undefined>): MatchRow[] {
  const rowsOf = (section: MatchSection) =>
    (pages[section] ?? []).flatMap(({ items }) => items.map((candidate) => ({ candidate, section })));
  return uniqueBy([...rowsOf('mutual'), ...rowsOf('partial')], ({ candidate }) => candidate.userId);
}
