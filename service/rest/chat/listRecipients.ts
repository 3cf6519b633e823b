/*
 * Answers one page of possible recipients from a single query. Direct partners are joined to the
 * users for the time of their conversation's last change, followers are let in by a subquery, and
 * a block in either direction takes people out of both groups. A search narrows the same query
 * before the page is cut.
 */
import type { z } from 'zod';
import type { DmRecipient } from '@/domain/records/chat';
import type { Page } from '@/domain/records/page';
import type { paginationSchema } from '@/domain/schemas/pagination';
import type { Database } from '../../database/Database';
import { contains, folded, query } from '../../database/query';
import { avatarAddress } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { selectBlockedEitherWay } from '../profiles/relations';
import { selectDirectPartners } from './participants';

/** Whom the reader may write to: the partners of their conversations, the latest first, then their other followers. */
export function listRecipients(
  database: Database,
  { userId, origin }: Reader,
  { search, ...paging }: z.output<typeof paginationSchema>,
): Page<DmRecipient> {
  const partners = selectDirectPartners(userId).select(['partner.userId', 'updatedAt as talkedAt']);
  const followers = query.selectFrom('follow').select('followerId').where('followedId', '=', userId);
  // The left join keeps followers without a direct conversation, whose `talkedAt` is then null.
  // Ordering by `id` at the end settles equal names, so the order is the same for each page.
  let users = query
    .selectFrom('user')
    .leftJoin(partners.as('recent'), 'recent.userId', 'user.id')
    .select(['id', 'username', 'displayUsername', 'name', 'image', 'talkedAt'])
    .where((eb) => eb('talkedAt', 'is not', null).or('id', 'in', followers))
    .where('id', 'not in', selectBlockedEitherWay(userId))
    .orderBy('talkedAt', 'desc')
    .orderBy(({ ref }) => folded(ref('displayUsername')))
    .orderBy('id');
  if (search) {
    users = users.where(({ or, ref }) =>
      or([contains(ref('username'), search), contains(ref('displayUsername'), search)]),
    );
  }

  // `talkedAt` is set just for direct partners, which is what `isRecent` reports.
  const page = database.page(users, paging);
  return {
    ...page,
    data: page.data.map((user) => ({
      userId: user.id,
      username: user.username ?? '',
      displayName: user.displayUsername ?? user.name,
      image: avatarAddress(origin, user.image),
      isRecent: user.talkedAt !== null,
    })),
  };
}
