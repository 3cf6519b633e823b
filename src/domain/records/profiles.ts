import type { CountsByStatus } from './collection';
import type { ImageVariants } from './pictures';

/** The first choice has rank 0. */
type Favourite = { userId: string; rank: number; createdAt: string };

type ProfileStan = Favourite & { artistId: string };
type ProfileBias = Favourite & { memberId: string };

export type Profile = {
  id: string;
  username: string | null;
  displayUsername: string | null;
  image: string | null;
  /** Changes with the picture, where its address stays the same. */
  avatarVersion?: string | number | null;
  createdAt: string;
  bio: string | null;
  twitter: string | null;
  instagram: string | null;
  discord: string | null;
  country: string | null;
  /** The reader follows this collector. */
  isFollowing: boolean;
  /** This collector follows the reader. */
  isFollowedBy: boolean;
  /** The reader wants to hear what this collector does. */
  isNotifying: boolean;
  stans: ProfileStan[];
  biases: ProfileBias[];
};

/** A collector as a list shows them. */
export type ProfileSummary = Pick<
  Profile,
  'id' | 'username' | 'displayUsername' | 'image' | 'avatarVersion' | 'isFollowing'
> & {
  imageVariants?: ImageVariants | null;
};

/** A row of followers, of followed collectors, or of those who hold a card. */
export type FollowListUser = ProfileSummary;

export type ProfileStatistics = {
  followers: number;
  following: number;
  photocardsAdded: number;
  tradingPartners: number;
  collection: CountsByStatus;
};
