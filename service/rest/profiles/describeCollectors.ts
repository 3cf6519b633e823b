import type { Page } from '@/domain/records/page';
import { avatarAddress } from '../../http/pictures';
import type { Reader } from '../../http/reader';

/** `followerId` is the reader's own follow, joined to the listed user. */
type ListedUser = { image: string | null; followerId: string | null };

/** A page of users as the lists of collectors show them. */
export const describeCollectors = <User extends ListedUser>({ origin }: Reader, page: Page<User>) => ({
  ...page,
  data: page.data.map(({ followerId, image, ...user }) => ({
    ...user,
    image: avatarAddress(origin, image),
    isFollowing: followerId !== null,
  })),
});
