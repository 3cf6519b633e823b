import { z } from 'zod';
import type { TradingMatch, TradingPage } from '@/domain/records/trading';
import type { listTradingMatchesSchema } from '@/domain/schemas/tradingMatches';
import type { Database } from '../../database/Database';
import { decodeCursor, encodeCursor } from '../../http/cursor';
import { withPicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { ServiceError } from '../../http/ServiceError';
import { readGoal } from '../goals/readGoals';
import { selectLots, selectWantedIds } from './lots';
import { listPossiblePartnerIds } from './pairs';
import { readPartners } from './readPartners';

/** Where a match stands in its list. */
const placeSchema = z.object({ cardCount: z.int(), userId: z.string() });
type Place = z.output<typeof placeSchema>;

const byPlace = (a: Place, b: Place) => b.cardCount - a.cardCount || a.userId.localeCompare(b.userId);

/** Those with the most matching cards first. With a goal, only those who offer a card that it lacks. */
export function listMatches(
  database: Database,
  reader: Reader,
  { section, goalId, cursor, limit }: z.output<typeof listTradingMatchesSchema>,
): TradingPage<TradingMatch> {
  const last = cursor ? decodeCursor(cursor, placeSchema) : undefined;
  if (cursor && !last) throw new ServiceError(400, 'The cursor is unreadable', { code: 'INVALID_REQUEST' });
  const goalCards = goalId ? readGoal(database, reader, goalId).cards : undefined;
  const lackingIds = goalCards?.filter(({ owned }) => !owned).map(({ id }) => id);

  const rest = findMatches(database, reader.userId, listPossiblePartnerIds(database, reader.userId), lackingIds)
    .filter(({ offered }) => !goalId || offered.length > 0)
    .filter(({ offered, wanted }) => section === (offered.length > 0 && wanted.length > 0 ? 'mutual' : 'partial'))
    .filter((match) => !last || byPlace(last, match) < 0)
    .toSorted(byPlace);
  const page = rest.slice(0, limit);
  const userIds = page.map(({ userId }) => userId);
  const partners = readPartners(database, reader.origin, userIds);

  return {
    items: page.map(({ userId, offered, wanted }) => ({
      ...partners.get(userId),
      userId,
      viewerWantsFromCandidate: offered.map(withPicture(reader.origin)),
      candidateWantsFromViewer: wanted.map(withPicture(reader.origin)),
    })),
    nextCursor: rest.length > limit ? encodeCursor(placeSchema.parse(page.at(-1))) : null,
  };
}

/** Whether either of the two wants something of the other's lot. */
export const isMatch = (database: Database, userId: string, otherId: string): boolean =>
  findMatches(database, userId, [otherId]).length > 0;

/** What each candidate has `offered` of the viewer's wishes (among `photocardIds`, if given), and `wanted` in return. */
function findMatches(database: Database, viewerId: string, candidateIds: string[], photocardIds?: string[]) {
  const offers = selectLots(candidateIds)
    .select(['ownerId', 'photocardId', 'quantity', 'imageKey'])
    .where('photocardId', 'in', selectWantedIds(viewerId))
    .orderBy('photocardId');
  const offeredBy = database.groups(photocardIds ? offers.where('photocardId', 'in', photocardIds) : offers);
  const wantedBy = database.groups(
    selectLots([viewerId])
      .innerJoin('userPhotocard as wish', 'wish.photocardId', 'lot.photocardId')
      .select(['wish.userId as ownerId', 'lot.photocardId', 'lot.quantity', 'imageKey'])
      .where('wish.userId', 'in', candidateIds)
      .where('wish.status', '=', 'want')
      .where('wish.quantity', '>', 0)
      .orderBy('lot.photocardId'),
  );

  return candidateIds
    .map((userId) => {
      const [offered, wanted] = [offeredBy(userId), wantedBy(userId)];
      return { userId, offered, wanted, cardCount: offered.length + wanted.length };
    })
    .filter(({ cardCount }) => cardCount > 0);
}
