/*
 * Lays out sample proposals by `mina` about cards of "Marble Run": four new cards and one change
 * for each status. A new card is stored as a record with its links, and its list entry and reviews
 * are made later from that record, which is why the reasons for rejection are handed back. A
 * change has no record of its own, so its entry and reviews are written here.
 */
import { PhotocardType } from '@/domain/enums/photocards';
import type { UserProposalStatus } from '@/domain/enums/proposals';
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import { slugify } from '@/domain/slugify';
import { userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { stableId } from '../../../sampleData/stableId';
import { albumIdOf, artistIdOf, memberIdOf, pobIdOf } from '../../catalogue/sample/planCatalogue';
import { addReviews, type Rejection } from './reviews';

const authorId = userIdOf('mina');
const artistId = artistIdOf('MARBLE SODA');
const albumId = albumIdOf('MARBLE SODA', 'Marble Run');

/** The ids of `mina`'s proposed cards. All are of "Marble Run". */
export const proposedCardIds = {
  pending: stableId('card:proposal:pending'),
  resubmitted: stableId('card:proposal:resubmitted'),
  rejected: stableId('card:proposal:rejected'),
  rejectedTwice: stableId('card:proposal:rejected-twice'),
};

/** The ids of the list entries of `mina`'s changes, each to another card of "Marble Run". */
export const changeIds = {
  pending: stableId('change:pending'),
  rejected: stableId('change:rejected'),
  approved: stableId('change:approved'),
};

/**
 * `days` is the card's age, and a card that is not marked as pending counts as rejected. The
 * rejections stand from the oldest to the newest.
 */
type Card = { id: string; member: string; days: number; isPending?: true; rejections: Rejection[] };

/**
 * A card must be older than its reviews take, at 20 hours each, or they would lie in the future.
 * One of 1.5 days, or 36 hours, was rejected 16 hours ago.
 */
const cards: Card[] = [
  { id: proposedCardIds.pending, member: 'Danbi', days: 0.1, isPending: true, rejections: [] },
  {
    id: proposedCardIds.resubmitted,
    member: 'Solmi',
    days: 4.5,
    isPending: true,
    rejections: [['watermark', 'A shop’s watermark covers the corner.']],
  },
  {
    id: proposedCardIds.rejected,
    member: 'Chacha',
    days: 1.5,
    rejections: [['low-quality-content', 'The lamp is mirrored in the sleeve.']],
  },
  {
    id: proposedCardIds.rejectedTwice,
    member: 'Bomnal',
    days: 8,
    rejections: [
      ['bad-crop', 'The lower edge is cut off.'],
      ['low-quality-content', 'Whole now, but blurred.'],
    ],
  },
];

/**
 * The payload names only the fields that change.
 */
type Change = { id: string; days: number; payload: PhotocardChangePayload; rejections?: Rejection[] };

/**
 * Keyed by status, so that the type demands one change for each. The order matters too, because it
 * picks the card that each is about.
 */
const changes: Record<UserProposalStatus, Change> = {
  pending: {
    id: changeIds.pending,
    days: 0.5,
    payload: { type: PhotocardType.LuckyDraw, pobIds: [pobIdOf('Lucky draw, Cassette Cat')] },
  },
  rejected: {
    id: changeIds.rejected,
    days: 3.5,
    payload: { memberIds: [memberIdOf('Chacha')], imageVersoKey: 'verso/marble-soda/candy/7' },
    rejections: [['inaccurate-data', 'It is Danbi: look at the signature.']],
  },
  approved: { id: changeIds.approved, days: 11, payload: { memberIds: [memberIdOf('Solmi')] } },
};

/** Tells why each new card was rejected, by its id. */
export function addCardProposals(sample: Sample): Map<string, Rejection[]> {
  cards.forEach((card, index) => addCard(sample, card, index));
  // The positions 0, 1 and 2 go to the pending, rejected and approved change, so each is about a
  // different card of the album. Those cards are not added here and have to come from the
  // catalogue's sample. `Object.entries` widens the keys to strings, hence the cast.
  Object.entries(changes).forEach(([status, change], index) => {
    addChange(sample, change, status as UserProposalStatus, stableId(`card:${albumId}:${index}`));
  });
  return new Map(cards.map(({ id, rejections }) => [id, rejections]));
}

/**
 * `shot` is the card's place in the list and keeps the image keys apart. The revisions come out as
 * 0 for the pending card, 2 for the resubmitted one (2 × 1 − 0), 1 for the rejected one (2 × 1 −
 * 1) and 3 for the one rejected twice (2 × 2 − 1).
 */
function addCard(sample: Sample, { id, member, days, isPending, rejections }: Card, shot: number): void {
  sample.add('photocard', {
    id,
    type: PhotocardType.Event,
    imageKey: `card/girls/${slugify(member)}/mint/hearts/varsity/${shot}/stickers`,
    imageWidth: 1000,
    imageHeight: 1400,
    proposal: isPending ? 'proposed' : 'rejected',
    // Each rejection raised it, and each correction after one.
    proposalRevision: rejections.length * 2 - (isPending ? 0 : 1),
    createdById: authorId,
    createdAt: sample.daysAgo(days),
  });
  sample.add('photocardArtist', { photocardId: id, artistId });
  sample.add('photocardAlbum', { photocardId: id, albumId });
  sample.add('photocardMember', { photocardId: id, memberId: memberIdOf(member) });
}

/**
 * Writes the entry and its reviews only. The payload is not applied to the card, not even for the
 * approved change.
 */
function addChange(sample: Sample, change: Change, status: UserProposalStatus, entityId: string): void {
  const { id, payload, rejections = [] } = change;
  const createdAt = sample.daysAgo(change.days);
  // A single decision raises the revision from 0 to 1, so only the pending change is still at 0.
  sample.add('userProposal', {
    id,
    authorId,
    entityType: 'photocard',
    entityId,
    submissionType: 'change',
    status,
    revision: status === 'pending' ? 0 : 1,
    payload,
    createdAt,
    updatedAt: createdAt,
  });
  // A pending change passes neither a rejection nor an acceptance and so gets no review.
  addReviews(sample, id, createdAt, rejections, status === 'approved');
}
