/*
 * Tells who holds a card: as counts for each status, and as a paged list of collectors for one
 * status. Both build on the same selection of holders, which the code that announces card changes
 * to devices uses too. Neither checks that the card exists, so a caller that wants a 404 for an
 * unknown id calls `requireKnownCard` first.
 */
import type { CardStatus } from '@/domain/enums/photocards';
import type { PhotocardCommunityCounts } from '@/domain/records/collection';
import type { Page } from '@/domain/records/page';
import type { ProfileSummary } from '@/domain/records/profiles';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Reader } from '../../http/reader';
import { notFound } from '../../http/ServiceError';
import { describeCollectors } from '../profiles/describeCollectors';
import { toCountsByStatus } from './statuses';

/**
 * A status that was removed keeps its row at quantity 0, so without the second condition former
 * holders would count. Somebody who has the card in two statuses appears twice.
 */
export const selectHolders = (photocardId: string) =>
  query.selectFrom('userPhotocard').where('photocardId', '=', photocardId).where('quantity', '>', 0);

/** How many collectors hold a card in each status, however many copies. */
export const countCollectors = (database: Database, photocardId: string): PhotocardCommunityCounts =>
  toCountsByStatus(
    database.all(
      selectHolders(photocardId)
        .select(['status', query.fn.countAll<number>().as('count')])
        .groupBy('status'),
    ),
  );

/** Fails with a 404 for an id that no card has: that is not a card which nobody holds. */
export function requireKnownCard(database: Database, photocardId: string): void {
  if (!database.get(query.selectFrom('photocard').select('id').where('id', '=', photocardId)))
    throw notFound('Photocard');
}

type CollectorList = { photocardId: string; status: CardStatus; page: number; pageSize: number };

/** Those who added the card last come first. */
export function listCollectors(database: Database, reader: Reader, list: CollectorList): Page<ProfileSummary> {
  // The left join keeps collectors whom the reader doesn't follow, with a null `followerId`. The
  // user id settles equal times, so that nobody moves between pages.
  const page = database.page(
    selectHolders(list.photocardId)
      .innerJoin('user', 'user.id', 'userId')
      .leftJoin('follow', (follow) => follow.onRef('followedId', '=', 'user.id').on('followerId', '=', reader.userId))
      .select(['user.id', 'username', 'displayUsername', 'image', 'followerId'])
      .where('status', '=', list.status)
      .orderBy('userPhotocard.createdAt', 'desc')
      .orderBy('user.id'),
    list,
  );
  return describeCollectors(reader, page);
}
