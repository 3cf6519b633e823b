/*
 * Checks the wording of proposals and the links they lead to, with the translator fixed to
 * English, so the expected texts follow the English translations. Each case lays a few changes
 * over one pending album creation.
 */
import { i18n } from '@/core/i18n/i18n';
import type { UserProposal } from '@/domain/records/proposals';
import { getApprovedProposalHref, getProposalEditHref } from './proposalActions';
import { describeLastStep, getUserProposalSummary, getUserProposalTitle, listReviewLines } from './proposalTexts';

const t = i18n.getFixedT('en');

/**
 * The slash in sourceId is there to show that it is encoded in a link, as a%2Fb.
 */
const album: UserProposal = {
  id: 'entry',
  entityType: 'album',
  entityId: 'id',
  entityPublicId: 'public',
  submissionType: 'creation',
  sourceId: 'a/b',
  status: 'pending',
  proposalRevision: 0,
  createdAt: '2024-03-05T10:00:00Z',
  context: { kind: 'creation', name: 'Patchwork', type: 'mini' },
};

/**
 * The spread over the album is shallow, so this context replaces the creation's whole context and
 * its name is gone too.
 */
const change = (proposedPayload: Record<string, unknown>): Partial<UserProposal> => ({
  submissionType: 'change',
  context: { kind: 'change', proposedPayload },
});

// The third case has five fields, of which three are named and two counted; empty values count as
// well, since only the keys are read. In the last, the comment is ignored and no field remains.
it.each<[Partial<UserProposal>, string, string]>([
  [{}, 'Patchwork', 'album • EP / Mini Album'],
  [change({ name: 'Quilt', imageWidth: 1 }), 'Quilt', 'Name, Image Width'],
  [change({ artistIds: [], memberIds: [], imageKey: '', a: 1, b: 2 }), 'album', 'Artists, Members, Image key +2'],
  [change({ comment: 'Please' }), 'album', 'No visible fields'],
])('words a proposal (%#)', (changes, title, summary) => {
  const proposal = { ...album, ...changes };
  expect([getUserProposalTitle(proposal, t), getUserProposalSummary(proposal, t)]).toEqual([title, summary]);
});

// The word 'never' can't be read as a time, so the step is left empty. A history takes precedence
// over the proposal's own reason, which is why 'Cut off' replaces 'Blurred'.
it('leaves out a time that it cannot read, and keeps the reason', () => {
  const rejected: UserProposal = { ...album, reviewedAt: 'never', rejectionReason: 'Blurred' };
  const reviewHistory = [{ reviewedAt: 'never', decision: 'rejected', rejectionReason: 'Cut off' } as const];
  expect(describeLastStep(rejected, t)).toBe('');
  expect(listReviewLines(rejected, t)).toMatchObject([{ text: 'Reason: Blurred' }]);
  expect(listReviewLines({ ...rejected, reviewHistory }, t)).toMatchObject([{ text: 'Rejected: Cut off' }]);
});

it.each<[Partial<UserProposal>, string | null]>([
  [{ entityType: 'pob' }, '/scan/catalogue-proposal?resource=pob&editId=id'],
  [{ entityType: 'photocard' }, '/photocards/id/edit-proposal?submissionType=creation&proposalId=a%2Fb'],
  [{ entityPublicId: null }, null],
  [change({}), null],
  [{ status: 'approved' }, '/albums/public'],
  [{ status: 'approved', entityType: 'pob' }, null],
])('leads from %j to %s', (changes, href) => {
  const proposal = { ...album, ...changes };
  // At most one of the two gives a link, as editing needs a pending or rejected proposal and the
  // page an approved one.
  expect(getProposalEditHref(proposal) ?? getApprovedProposalHref(proposal)).toBe(href);
});
