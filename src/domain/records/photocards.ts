import type { PhotocardType } from '@/domain/enums/photocards';
import type { Proposal } from '@/domain/enums/proposals';
import type { AlbumVersion, CatalogueLink, Pob } from './catalogue';
import type { ImageVariants, Pictured } from './pictures';

export type PhotocardAlbum = CatalogueLink & {
  releaseDate: string;
  type?: string;
  /** All of its cards are in the catalogue: it takes no new ones. */
  isCompleted?: boolean;
  artists: { id?: string; name: string }[];
};

/** The reduced form, which grids read, may lack the type, the size and the back. */
export type Photocard = Pictured & {
  id: string;
  type?: PhotocardType;
  /** Approved where it is missing. */
  proposal?: Proposal;
  createdAt: string;
  /** Of the front, in pixels. */
  imageWidth?: number | null;
  imageHeight?: number | null;
  versoId?: string | null;
  imageVerso?: string | null;
  imageVersoVariants?: ImageVariants | null;
  artists: CatalogueLink[];
  members: CatalogueLink[];
  albums: PhotocardAlbum[];
  versions: AlbumVersion[];
  pobs: Pob[];
};

/** One place in a list of cards. An album lists a card once for each of its members. */
export type ByContextV3SummaryItem = { photocardId: string; isPob: boolean; memberId?: string; memberName?: string };

/** One page of the cards of a context: their ids, and the way to the pages on both sides. */
export type PhotocardListPage = {
  items: ByContextV3SummaryItem[];
  /** Where among the items the initial card stands. */
  currentIndex?: number;
  /** The place of the first item in the whole list, from 0. */
  position?: number;
  total?: number;
  hasNext: boolean;
  hasPrev: boolean;
  nextCursor: string | null;
  prevCursor: string | null;
};
