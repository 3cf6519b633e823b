import type { z } from 'zod';
import type { MemberDetail } from '@/domain/records/catalogue';
import type { PageWithRights } from '@/domain/records/proposals';
import { filterMemberSchema } from '@/domain/schemas/member';
import { paginationSchema } from '@/domain/schemas/pagination';
import type { Database } from '../../../database/Database';
import { beginsWith, contains, folded, query, someContains } from '../../../database/query';
import type { Reader } from '../../../http/reader';
import { describeCreationRights } from '../../proposals/rights';
import { hasWords } from '../hasWords';
import { stanRank } from '../stanRank';
import { visibleStates } from '../visibility';
import { allMembers, describeMembers } from './readMember';

export const memberListSchema = filterMemberSchema.extend(paginationSchema.shape);
type MemberList = z.output<typeof memberListSchema>;

export function listMembers(database: Database, reader: Reader, list: MemberList): PageWithRights<MemberDetail> {
  const page = database.page(selectMembers(reader.userId, list), list);
  const biases = database.all(query.selectFrom('bias').select('memberId').where('userId', '=', reader.userId));
  const biasIds = new Set(biases.map((bias) => bias.memberId));
  const members = describeMembers(database, reader, page.data, { includeProposed: list.includeProposed });
  const data = members.map((member) => ({ ...member, isBias: biasIds.has(member.id) }));
  return { ...page, data, ...describeCreationRights(database, reader.userId, 'member', list) };
}

function selectMembers(userId: string, list: MemberList) {
  const { name, fromArtistIds, sortBy, sortOrder } = list;
  const artistIds = fromArtistIds ? fromArtistIds.split(',') : [];
  const lineUps = query.selectFrom('artistMember').select('memberId').where('artistId', 'in', artistIds);

  let members = allMembers.where('proposal', 'in', visibleStates(list));
  if (artistIds.length > 0) members = members.where('id', 'in', lineUps);
  if (name) {
    members = members.where(({ or, ref, selectFrom }) =>
      hasWords(
        name,
        (word) => or([contains(ref('name'), word), someContains(ref('aliases'), word)]),
        selectFrom('artistMember').select('artistId').whereRef('memberId', '=', 'member.id'),
      ),
    );
  }

  if (sortBy === 'personalized') members = putFavouritesFirst(members, userId);
  if (name && sortBy !== 'name') members = members.orderBy(({ ref }) => beginsWith(ref('name'), name), 'desc');
  if (artistIds.length === 1 && !sortBy) {
    // One artist's members stand as on its page: see `compareArtistMembers`.
    members = members
      .orderBy((eb) => eb('id', 'in', lineUps.where('leaveDate', 'is not', null)))
      .orderBy('birthDate', (order) => order.asc().nullsLast());
  }
  return members.orderBy(({ ref }) => folded(ref('name')), sortOrder).orderBy('id');
}

/** The collector's biases, then the members of their favourite artists. */
const putFavouritesFirst = (members: typeof allMembers, userId: string) =>
  members
    .orderBy(
      (eb) => eb.selectFrom('bias').select('rank').where('userId', '=', userId).whereRef('memberId', '=', 'member.id'),
      (order) => order.asc().nullsLast(),
    )
    .orderBy(
      (eb) => stanRank(userId, eb.selectFrom('artistMember').select('artistId').whereRef('memberId', '=', 'member.id')),
      (order) => order.asc().nullsLast(),
    );
