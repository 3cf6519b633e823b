/*
 * Checks what becomes of a feed entry: its sentence, its link, its detail line, and whether it is
 * shown at all. The viewer is `me` throughout; `entry` makes something that jun did, and
 * `decision` a ruling by sora on something of the viewer's. The expected sentences are the app's
 * own English texts, so rewording a translation fails these tests too.
 */
import { i18n } from '@/core/i18n/i18n';
import type { ActivityEntry, ActivityPhotocard, ActivityUser } from '@/domain/records/feed';
import {
  getActivityDetail,
  getActivityDisplayUser,
  getActivityHref,
  getActivityUserProfileParam,
  isShowable,
  selectActivities,
} from './entries';
import { getActivityFeedEntryMessage } from './messages';

/**
 * The id is made from the name so that a link shows which of them it used: `/profiles/jun` has the
 * name, `/profiles/jun-id` the fallback for an empty one.
 */
const collector = (username: string) => ({ id: `${username}-id`, username }) as ActivityUser;
const [me, jun, sora] = [collector('me'), collector('jun'), collector('sora')];

/**
 * The type serves as the id too, so two entries of one type count as duplicates unless `fields`
 * gives another id.
 */
const entry = (type: string, fields: Partial<ActivityEntry> = {}): ActivityEntry => ({
  id: type,
  type,
  user: jun,
  photocards: [],
  latestCreatedAt: '2026-03-05T10:00:00.000Z',
  ...fields,
});

/**
 * The ids are set beside the users because the author check compares both. `fields` comes last and
 * can hand the proposal to somebody else.
 */
const decision = (type: string, metadata?: unknown, fields?: Partial<ActivityEntry>) =>
  entry(type, { user: sora, userId: sora.id, targetUser: me, targetUserId: me.id, metadata, ...fields });

const about = (card: object) => ({ photocards: [card as ActivityPhotocard] });

function read(activity: ActivityEntry) {
  // `ActivityRow` passes no user for a decision, while this does. The results agree, because the
  // links of decisions don't use the profile parameter.
  const user = getActivityDisplayUser(activity, me.id);
  return [
    getActivityFeedEntryMessage({ activity, currentUserId: me.id, t: i18n.t }),
    getActivityHref(activity, user ? getActivityUserProfileParam(user) : '', me.id),
  ];
}

// Each case holds an entry, its message and its link. The accepted proposal whose target is jun
// reads "was active" and leads nowhere, because the viewer isn't its author. "new-code" has no
// text, so the written reason "Blurry" steps in. "constructor" is a name that plain objects
// inherit, and must not be found as a translation; with 7 as the written reason, which is no text,
// no reason is left. Metadata that is a mere string, "no record", counts as absent.
test.each<[ActivityEntry, string, string | null]>([
  [entry('photocard_added', { count: 3, photocardId: 'c' }), 'added 3 photocards to their collection', '/photocards/c'],
  [entry('photocard_added'), 'added to collection', null],
  [entry('photocard_wanted', { count: 1, photocardId: 'c' }), 'wishlisted', '/photocards/c'],
  [entry('started_collecting', { artist: { name: 'A&B' }, artistId: 'ab' }), 'started collecting A&B', '/artists/ab'],
  [entry('started_collecting'), 'started collecting a new artist', null],
  [entry('followed_user', { targetUser: me }), 'followed you', '/profiles/jun'],
  [entry('followed_user', { user: me, targetUser: jun }), 'was followed by you', '/profiles/jun'],
  [
    entry('badge_unlocked', { user: { ...jun, username: '' } }),
    'unlocked a new badge',
    '/profiles/jun-id?tab=achievements',
  ],
  [entry('joined_a_fan_club', { user: collector('a/b') }), 'was active', '/profiles/a%2Fb'],
  [decision('proposal_accepted', {}, { targetUser: jun, targetUserId: jun.id, photocardId: 'c' }), 'was active', null],
  [
    decision('proposal_edited', { entityType: 'album', entityId: 'thaw' }),
    'Your album proposal was accepted with edits',
    '/albums/thaw',
  ],
  [decision('proposal_accepted', { entityType: 'tour', entityId: 't' }), 'Your proposal was accepted', null],
  [decision('proposal_rejected', 'no record'), 'Your proposal was rejected', '/scan/proposals'],
  [
    decision('proposal_rejected', { entityType: 'photocard', rejectionReasonCode: 'bad-crop' }, { photocardId: 'c' }),
    'Your photocard proposal was rejected: Bad crop',
    '/scan/proposals',
  ],
  [
    decision('proposal_rejected', { entityType: 'label', rejectionReasonCode: 'new-code', rejectionReason: 'Blurry' }),
    'Your label proposal was rejected: Blurry',
    '/scan/proposals',
  ],
  [
    decision('proposal_rejected', { entityType: 'label', rejectionReasonCode: 'constructor', rejectionReason: 7 }),
    'Your label proposal was rejected',
    '/scan/proposals',
  ],
  [
    decision('report_rejected', { reportDismissalCode: 'duplicate-report', rejectionReason: 'Twice' }),
    'Your report was rejected: Duplicate report',
    null,
  ],
  [decision('report_rejected', { reportDismissalCode: 'new-code' }), 'Your report was rejected', null],
])('entry %# reads and leads as it should', (activity, message, href) => {
  expect(read(activity)).toEqual([message, href]);
});

test('an entry keeps its first place, and follows between others are no news', () => {
  const pages = [
    { data: [entry('photocard_added'), entry('followed_user', { targetUser: sora }), entry('badge_unlocked')] },
    { data: [entry('photocard_added'), entry('followed_user', { id: 'mine', targetUser: me })] },
  ];
  // The second `photocard_added` goes as a duplicate, and jun's follow of sora because neither is
  // the viewer. "mine" stays, since its target is the viewer.
  expect(selectActivities(pages, me.id).map(({ id }) => id)).toEqual(['photocard_added', 'badge_unlocked', 'mine']);
});

test('only a decision can do without a collector', () => {
  expect(isShowable(entry('report_accepted', { user: null }))).toBe(true);
  expect(isShowable(entry('photocard_added', { user: null }))).toBe(false);
});

test('a decision names its card, or else gives an id that can be read', () => {
  // The empty artist name must be filtered out: an entry with no other name then falls back to its
  // id, and without an id to undefined.
  const nameless = { id: 'c', artists: [{ name: '' }], members: [], albums: [], versions: [] };
  const named = { ...nameless, members: [{ name: 'Nari' }], versions: [{ version: 'Day ver.' }] };

  expect(getActivityDetail(decision('report_accepted', {}, about(named)))).toBe('Nari • Day ver.');
  expect(getActivityDetail(decision('report_accepted', {}, about(nameless)))).toBeUndefined();
  expect(getActivityDetail(decision('proposal_accepted', { entityId: 'thaw' }))).toBe('#thaw');
  // Starts with eight and then four hexadecimal digits, each group before a hyphen, which is the
  // pattern that `isReadable` turns down.
  const unreadable = { entityId: '676ab5ff-98cd-5cfb-aa92-b9e37bd55473' };
  expect(getActivityDetail(decision('proposal_accepted', unreadable))).toBeUndefined();
  // The card has names, but the entry is no decision, so it gets no detail line.
  expect(getActivityDetail(entry('photocard_added', about(named)))).toBeUndefined();
});
