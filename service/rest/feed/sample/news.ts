/*
 * Fills the sample collector's feed with news drawn from sample data that must already be stored:
 * follows, holdings, badges and proposal reviews. Four helpers each return entries without a
 * recipient, which are then addressed to one collector and stored together. Outcomes of proposals
 * are stored separately afterwards. Last comes the read mark, which is worked out from the stored
 * entries and leaves the latest few unread.
 */
import type { CardStatus } from '@/domain/enums/photocards';
import { query } from '../../../database/query';
import { userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { badges } from '../../badges/badges';
import { selectHoldings } from '../../collection/holdings';
import { specialCardIds } from '../../photocards/sample/specialCards';
import { requireEntry } from '../../proposals/entries';
import { addActivities, type NewActivity } from '../addActivities';
import { addProposalOutcome } from '../addProposalOutcome';
import { describeUnlockedBadge } from '../announceBadge';

type News = Omit<NewActivity, 'recipientId'>;

const minaId = userIdOf('mina');
const UNREAD = 3;

/** Three pages of `mina`'s news, of every type. They tell of cards, follows and badges that are really there. */
export function addNews(sample: Sample): void {
  const news = [...ofFriends(sample), ...ofFollows(sample), ...ofBadges(sample), ...ofModerators(sample)];
  addActivities(
    sample.database,
    news.map((entry) => ({ ...entry, recipientId: minaId })),
  );
  addProposalOutcomes(sample);

  // Skipping the three latest gives the time of the fourth, and unread means strictly later than
  // the mark. This has to follow the storing of all the news, or the count would be off.
  const lastRead = query
    .selectFrom('activity')
    .select('createdAt')
    .orderBy('createdAt', 'desc')
    .limit(1)
    .offset(UNREAD);
  // With three entries or fewer the query finds no row, and the loop then adds no mark.
  for (const readAt of sample.database.column(lastRead)) sample.add('activityReadMark', { userId: minaId, readAt });
}

/**
 * Kept as a query rather than a list, so it runs inside the queries that use it, after the follows
 * have been added.
 */
const followedByMina = query.selectFrom('follow').select('followedId').where('followerId', '=', minaId);

function ofFriends(sample: Sample): News[] {
  const { database } = sample;
  const friendIds = database.column(
    query.selectFrom('user').select('id').where('id', 'in', followedByMina).orderBy('createdAt').limit(8),
  );
  const latestCards = (userId: string, status: CardStatus, count: number) =>
    database.column(selectHoldings(userId, { status }).select('photocardId').orderBy('createdAt', 'desc').limit(count));

  // The sizes repeat every four friends for owned cards and every three for wanted ones, which
  // varies the pairs. Friend 3 asks for 12 owned and 2 wanted cards. The fallback of 1 is there
  // for the type; a remainder always falls inside its list.
  return friendIds.flatMap((actorId, index): News[] => {
    const added = latestCards(actorId, 'have', [6, 1, 3, 12][index % 4] ?? 1);
    const wanted = latestCards(actorId, 'want', [2, 5, 1][index % 3] ?? 1);
    const [artistId] = database.column(
      query.selectFrom('photocardArtist').select('artistId').where('photocardId', 'in', added).limit(1),
    );
    // Friends lie 53 hours apart: for friend 2, cards added at 5 hours are dated 5 + 106 = 111
    // hours ago.
    const at = (hours: number) => ({ actorId, createdAt: sample.hoursAgo(hours + index * 53) });
    const cards: News[] = [
      { type: 'photocard_added', photocardIds: added, ...at(5) },
      { type: 'photocard_wanted', photocardIds: wanted, ...at(31) },
    ];
    // Friends 0, 3 and 6 also get an entry for a first card, dated four hours before their added
    // cards.
    const firstCard: News[] = index % 3 === 0 ? [{ type: 'started_collecting', artistId, ...at(9) }] : [];
    // A friend who owns or wants nothing yields an empty list, and an entry about no cards is
    // dropped.
    return [...cards.filter(({ photocardIds }) => photocardIds?.length), ...firstCard];
  });
}

function ofFollows(sample: Sample): News[] {
  const followerIds = sample.database.column(
    query
      .selectFrom('follow')
      .innerJoin('user', 'id', 'followerId')
      .select('id')
      .where('followedId', '=', minaId)
      .where('id', '!=', userIdOf('jun'))
      .orderBy('user.createdAt')
      .limit(5),
  );
  // The last pair is the collector's own follow. It shows in the feed but isn't counted as unread,
  // because the count skips what a user did themselves.
  const pairs = [...followerIds.map((id) => [id, minaId]), [minaId, userIdOf('jun')]];
  return pairs.map(([actorId, targetUserId], index) => ({
    type: 'followed_user',
    actorId,
    targetUserId,
    createdAt: sample.hoursAgo(2 + index * 67),
  }));
}

function ofBadges({ database }: Sample): News[] {
  const unlocked = query
    .selectFrom('userBadge')
    .select(['userId', 'code', 'tier', 'unlockedAt'])
    .where('unlockedAt', 'is not', null)
    .$narrowType<{ unlockedAt: string }>()
    .orderBy('unlockedAt', 'desc');
  // Two separate limits, so that the badges of friends can't crowd out the collector's own, nor
  // the other way round.
  const latest = [
    ...database.all(unlocked.where('userId', '=', minaId).limit(2)),
    ...database.all(unlocked.where('userId', 'in', followedByMina).limit(3)),
  ];
  // A stored code that isn't in the list of badges gives no entry.
  return latest.flatMap(({ userId, code, tier, unlockedAt }) =>
    badges
      .filter((badge) => badge.code === code)
      .map((badge) => ({ ...describeUnlockedBadge(badge, tier), actorId: userId, createdAt: unlockedAt })),
  );
}

/** What the online service's moderators can do, and those of this one can't. */
function ofModerators(sample: Sample): News[] {
  // Fractions of a day keep these entries from sharing one moment: 1.6 days is a little over 38
  // hours.
  const at = (days: number) => ({ actorId: userIdOf('sora'), targetUserId: minaId, createdAt: sample.daysAgo(days) });
  return [
    { type: 'report_accepted', photocardIds: [specialCardIds.twoAlbums], ...at(1.6) },
    { type: 'photocard_proposal_accepted_with_edits', photocardIds: [specialCardIds.sixPobs], ...at(1.1) },
    { type: 'proposal_edited', metadata: { entityType: 'album', entityId: 'foxlight-firefly-radio' }, ...at(6) },
    {
      type: 'report_rejected',
      photocardIds: [specialCardIds.landscape],
      metadata: { reportDismissalCode: 'already-resolved' },
      ...at(2.1),
    },
  ];
}

function addProposalOutcomes({ database }: Sample): void {
  const reviews = query
    .selectFrom('proposalReview')
    .innerJoin('userProposal', 'id', 'proposalId')
    .selectAll('proposalReview')
    .where('authorId', '=', minaId);
  for (const { proposalId, ...review } of database.all(reviews)) {
    const { entityType, entityId, record } = requireEntry(database, { id: proposalId });
    // The entry names its subject by public id where there is one, and by the proposal's entity id
    // otherwise.
    addProposalOutcome(database, minaId, review, { entityType, entityId: record.publicId ?? entityId });
  }
}
