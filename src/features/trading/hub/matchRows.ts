import type { TradingMatch, TradingPage } from '@/domain/records/trading';

/** "mutual": each has cards that the other wants. "partial": only one has. */
export type MatchSection = 'mutual' | 'partial';

export type MatchRow = { candidate: TradingMatch; section: MatchSection };

/** The mutual matches, then the partial ones. A collector who comes twice keeps the first row. */
export function buildMatchRows(pages: Record<MatchSection, TradingPage<TradingMatch>[] | undefined>): MatchRow[] {
  const rows = new Map<string, MatchRow>();
  for (const section of ['mutual', 'partial'] as const) {
    for (const candidate of pages[section]?.flatMap(({ items }) => items) ?? []) {
      if (!rows.has(candidate.userId)) rows.set(candidate.userId, { candidate, section });
    }
  }
  return [...rows.values()];
}
