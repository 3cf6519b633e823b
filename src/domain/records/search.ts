import type { Proposal } from '@/domain/enums/proposals';
import type { SearchEntityType } from '@/domain/enums/search';
import type { Pictured } from './pictures';

export type SearchResult = Pictured & {
  /** For a profile, the collector's id. */
  id: string;
  publicId?: string;
  type: SearchEntityType;
  title: string;
  subtitle?: string;
  proposal?: Proposal;
};

export type SearchResultsByType = Partial<
  Record<'artists' | 'albums' | 'members' | 'users' | 'labels' | 'organizations', SearchResult[]>
>;

export type GlobalSearchAnswer = { byType: SearchResultsByType };
