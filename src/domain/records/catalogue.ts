import type { Proposal } from '@/domain/enums/proposals';
import type { Pictured } from './pictures';

/** An artist, member, album or label as another record names it: enough to draw it and to open its page. */
export type CatalogueLink = Pictured & { id: string; publicId: string; name: string };

/** A record that went through review, or still does. */
type Reviewed = CatalogueLink & {
  /** Approved where it is missing. */
  proposal?: Proposal;
  /** Rises with every edit and review. An edit names the one that its author has seen. */
  proposalRevision?: number;
};

/** What the reader may do with an artist. */
type Actions = { actions?: { update: boolean } };

type Career = { debutDate?: string | null; disbandDate?: string | null };

/** A member's time with one artist. */
type Affiliation = {
  positions?: string[];
  joinDate: string | null;
  /** Null while they belong to it. */
  leaveDate: string | null;
};

export type Artist = Reviewed &
  Career &
  Actions & {
    aliases: string[];
    /** ISO codes. */
    countries: string[];
    label?: Pick<Label, 'id' | 'publicId' | 'name' | 'proposal'> | null;
    /** The groups that it is a sub-unit of. */
    parents?: Reviewed[];
    /** Whether it is among the reader's favourites; only lists say so. */
    isStanned?: boolean;
  };

export type ArtistMemberEntry = Affiliation & { member: Reviewed & { birthDate: string | null } };

export type ArtistDetail = Artist & {
  problematic: boolean;
  soloist?: boolean;
  /** Its sub-units. */
  children: (Reviewed & Actions)[];
  members: ArtistMemberEntry[];
  albums: Album[];
  photocardsCount: number;
};

export type ArtistModerator = {
  id: string;
  username: string | null;
  displayUsername: string | null;
  image: string | null;
  roles: ('moderator' | 'maintainer')[];
};

export type AlbumVersion = { id: string; version: string };

export type Album = Reviewed & {
  type: string;
  releaseDate: string;
  /** All of its cards are in the catalogue. */
  isCompleted: boolean;
  artists: Reviewed[];
};

/** Only active types are offered for new albums. */
export type AlbumType = { key: string; label: string; isActive: boolean };

/** The reader's own copies of an album. Versions without a copy are left out. */
export type AlbumPossessionSummary = {
  totalQuantity: number;
  unknownVersionQuantity: number;
  versions: { albumVersionId: string; quantity: number }[];
};

export type AlbumDetail = Omit<Album, 'artists'> & {
  artists: (Reviewed & { members: ArtistMemberEntry[] })[];
  versions: AlbumVersion[];
  photocardCount: number;
  possessionSummary?: AlbumPossessionSummary;
};

export type Member = Reviewed & {
  aliases: string[];
  birthDate: string | null;
  mainArtistId?: string | null;
  mainArtist?: CatalogueLink | null;
  /** Whether they are among the reader's favourites; only lists say so. */
  isBias?: boolean;
};

export type MemberDetail = Member & { artists: (Affiliation & { artist: Reviewed })[] };

export type MemberPosition = { key: string; label: string };

export type Label = Reviewed;

export type LabelDetail = Label & { artists?: (Reviewed & Career)[] };

export type Pob = { id: string; name: string };

/** A POB as its own list and its edit form have it. */
export type PobDetail = Pob & Pictured & Pick<Reviewed, 'proposal' | 'proposalRevision'>;

/** The back of a card, with one of the cards that have it. */
export type Verso = { id: string; photocardId: string; image: string };

export type VersoPage = { items: Verso[]; total: number };
