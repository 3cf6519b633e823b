import type { PromotionTargetType } from '@/domain/schemas/promotion';
import type { CatalogueLink } from './catalogue';
import type { Page } from './page';
import type { Photocard } from './photocards';
import type { ProfileSummary } from './profiles';

/** One of an artist or an album has only that target; the other types bring their own texts, picture and address. */
export type Promotion = {
  id: string;
  type: PromotionTargetType;
  artist?: CatalogueLink | null;
  album?: CatalogueLink | null;
  label?: string | null;
  title?: string | null;
  message?: string | null;
  imageUrl?: string | null;
  targetUrl?: string | null;
  ctaLabel?: string | null;
  startAt: string;
  endAt: string;
  priority: number;
};

/** What is new of one favourite artist. */
export type StansFeedModule = {
  id: string;
  data: {
    artist: CatalogueLink;
    albums: CatalogueLink[];
    photocards: Pick<Photocard, 'id' | 'createdAt' | 'image' | 'imageVariants'>[];
    photocardsTotal: number;
  };
};

export type StansFeedPage = Page<StansFeedModule>;

export type ActivityType =
  | 'photocard_added'
  | 'photocard_wanted'
  | 'started_collecting'
  | 'followed_user'
  | 'badge_unlocked'
  | 'proposal_accepted'
  | 'proposal_rejected'
  | 'proposal_edited'
  | 'photocard_proposal_accepted_with_edits'
  | 'report_accepted'
  | 'report_rejected';

export type ActivityUser = Omit<ProfileSummary, 'isFollowing'>;

export type ActivityPhotocard = Pick<Photocard, 'id' | 'image' | 'imageVariants'> &
  Record<'artists' | 'members' | 'albums', { name: string }[]> & { versions: { version: string }[] };

export type ActivityEntry = {
  id: string;
  /** The service may learn further types. */
  type: ActivityType | (string & {});
  /** Who did it; of a proposal, its reviewer. */
  user?: ActivityUser | null;
  userId?: string | null;
  /** Whom it concerns: the followed collector, the author of a proposal. */
  targetUser?: ActivityUser | null;
  targetUserId?: string | null;
  /** How many cards the entry groups; `photocards` holds only the first few. */
  count?: number;
  artist?: { name: string } | null;
  /** As the artist's page takes it. */
  artistId?: string | null;
  photocardId?: string | null;
  photocards: ActivityPhotocard[];
  /** Depends on the type, and has no promised shape: check each field before using it. */
  metadata?: unknown;
  /** When the last of the grouped events happened. */
  latestCreatedAt: string;
};

export type UnreadActivityCount = { count: number };
