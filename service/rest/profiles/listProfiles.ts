import type { z } from 'zod';
import type { Page } from '@/domain/records/page';
import type { ProfileSummary } from '@/domain/records/profiles';
import type { profileListSchema } from '@/domain/schemas/profile';
import type { Database } from '../../database/Database';
import { beginsWith, contains, query } from '../../database/query';
import { avatarAddress, describePicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';

type ProfileList = z.output<typeof profileListSchema>;

export function listProfiles(database: Database, { userId, origin }: Reader, list: ProfileList): Page<ProfileSummary> {
  const page = database.page(selectProfiles(userId, list), list);
  return {
    ...page,
    data: page.data.map(({ image, followerId, ...user }) => ({
      ...user,
      ...describePicture(origin, image),
      image: avatarAddress(origin, image),
      isFollowing: followerId !== null,
    })),
  };
}

function selectProfiles(readerId: string, { search, sortBy }: ProfileList) {
  let users = query
    .selectFrom('user')
    .leftJoin('follow as own', (own) => own.onRef('own.followedId', '=', 'id').on('own.followerId', '=', readerId))
    .select(['id', 'username', 'displayUsername', 'image', 'own.followerId'])
    .where('username', 'is not', null);
  if (search) {
    users = users.where(({ or, ref }) =>
      or([contains(ref('username'), search), contains(ref('displayUsername'), search)]),
    );
  }

  if (sortBy === 'personalized') {
    const favourites = query.selectFrom('stan').select('artistId').where('userId', '=', readerId);
    const fellowFans = query.selectFrom('stan').select('userId').where('artistId', 'in', favourites);
    // Nobody needs a recommendation of themselves.
    users = users.where('id', '!=', readerId).orderBy((eb) => eb('id', 'in', fellowFans), 'desc');
  }
  if (search && !sortBy) users = users.orderBy(({ ref }) => beginsWith(ref('username'), search), 'desc');
  if (sortBy) {
    users = users.orderBy(
      (eb) =>
        eb.selectFrom('follow').select(eb.fn.countAll().as('count')).whereRef('follow.followedId', '=', 'user.id'),
      'desc',
    );
  }
  return users.orderBy('username');
}
