import type { SearchCatalogType } from '@/core/navigation/routes';
import type { Proposal } from '@/domain/enums/proposals';
import type { Page } from '@/domain/records/page';
import type { Pictured } from '@/domain/records/pictures';
import { uniqueBy } from '@/domain/uniqueBy';
import type { CatalogRecords } from '../../fetchSearchCatalogPage';

type Relationship = 'stan' | 'bias' | 'follow';

/** A record of any kind, as far as the grid and the history need it. */
export type CatalogItem = Pictured & {
  /** What its page is found by: the public id, or a profile's id. */
  key: string;
  title: string;
  subtitle?: string;
  /** Stands in for the subtitle, once translated. */
  albumType?: string;
  proposal?: Proposal;
  relationship?: Relationship;
};

type CatalogRecord = CatalogRecords[SearchCatalogType];

function toCatalogItem(record: CatalogRecord): CatalogItem {
  const { image, imageVariants } = record;
  if ('displayUsername' in record) {
    const { id, username, displayUsername, isFollowing } = record;
    const title = displayUsername || username || '';
    const subtitle = username ? `@${username}` : undefined;
    return { key: id, title, subtitle, image, imageVariants, relationship: isFollowing ? 'follow' : undefined };
  }

  const item: CatalogItem = {
    key: record.publicId,
    title: record.name,
    image,
    imageVariants,
    proposal: record.proposal,
  };
  if ('releaseDate' in record) item.albumType = record.type;
  if ('mainArtist' in record) item.subtitle = record.mainArtist?.name;
  if ('isStanned' in record && record.isStanned) item.relationship = 'stan';
  if ('isBias' in record && record.isBias) item.relationship = 'bias';
  return item;
}

/** A list that has changed between two pages may repeat a record: it keeps its first place. */
export function mergeCatalogPages({ pages }: { pages: Pick<Page<CatalogRecord>, 'data'>[] }): CatalogItem[] {
  return uniqueBy(pages.flatMap((page) => page.data).map(toCatalogItem), ({ key }) => key);
}
