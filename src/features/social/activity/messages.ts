/*
 * Turns a feed entry into its translated sentence, chosen by type and by the viewer's part in it.
 * Proposals and dismissed reports go on to helpers that read the metadata for the kind of record
 * and the reason. What can't be translated is never shown as a raw code: the sentence falls back
 * to a written reason or to a wording that does without.
 */
import type { TFunction } from 'i18next';
import type { ActivityEntry } from '@/domain/records/feed';
import { getMetadataText } from './entries';

interface MessageRequest {
  activity: ActivityEntry;
  currentUserId?: string;
  t: TFunction;
}

/** What an entry says. It follows the name of the display user; a moderator's decision is a sentence of its own. */
export function getActivityFeedEntryMessage(request: MessageRequest): string {
  const { activity, currentUserId, t } = request;
  // A missing count becomes 0 and takes the same text as 1; the number is named from 2 on.
  const count = activity.count ?? 0;

  switch (activity.type) {
    case 'photocard_added':
      return count > 1 ? t('activity.addedMultipleToCollection', { count }) : t('activity.addedToCollection');
    case 'photocard_wanted':
      return count > 1 ? t('activity.wishlistedMultiple', { count }) : t('activity.wishlisted');
    case 'started_collecting':
      return t('activity.startedCollecting', { artist: activity.artist?.name || t('activity.newArtist') });
    case 'followed_user':
      // The viewer's own follow comes first, because the row then shows the other collector's
      // name: if the viewer follows jun, it reads "jun was followed by you". Without a target user
      // the row names the viewer, and the general wording below fits.
      if (isViewer(activity.user?.id, currentUserId) && activity.targetUser) return t('activity.wasFollowedByYou');
      return isViewer(activity.targetUser?.id, currentUserId)
        ? t('activity.followedYou')
        : t('activity.followedSomeone');
    case 'badge_unlocked':
      return t('activity.unlockedBadge');
    case 'proposal_accepted':
    case 'proposal_edited':
    case 'proposal_rejected':
      // Others get the neutral text, which gives away neither the outcome nor the reason.
      return isAuthor(activity, currentUserId) ? getProposalMessage(request) : t('activity.wasActive');
    case 'photocard_proposal_accepted_with_edits':
      return t('activity.photocardProposalAcceptedWithEdits');
    case 'report_accepted':
      return t('activity.reportAcceptedToYou');
    case 'report_rejected':
      return getDismissalMessage(request);
    default:
      return t('activity.wasActive');
  }
}

/**
 * Without the first check, a missing user id would equal a missing viewer id, and a guest would
 * pass for the user.
 */
const isViewer = (userId: string | null | undefined, viewerId: string | undefined) =>
  viewerId !== undefined && userId === viewerId;

function isAuthor({ user, userId, targetUser, targetUserId }: ActivityEntry, viewerId: string | undefined): boolean {
  // When both ids are the same, the author has decided on their own proposal, and `user`
  // identifies them as well as the target does.
  const hasReviewedOwn = userId === targetUserId && isViewer(user?.id, viewerId);
  return hasReviewedOwn || isViewer(targetUser?.id, viewerId) || isViewer(targetUserId, viewerId);
}

/** The service may learn codes that this version of the app has no text for: those give the empty text. */
const translateCode = (t: TFunction, table: string, code: string | undefined) =>
  code ? t(`${table}.${code}`, { defaultValue: '' }) : '';

/**
 * A code with a text wins over the written reason: "bad-crop" gives "Bad crop", while the unknown
 * "new-code" beside "Blurry" gives "Blurry".
 */
function getProposalMessage({ activity, t }: MessageRequest): string {
  const entity = translateCode(t, 'changeProposal.entities', getMetadataText(activity, 'entityType'));
  const reason =
    translateCode(t, 'activity.rejectionReasons', getMetadataText(activity, 'rejectionReasonCode')) ||
    getMetadataText(activity, 'rejectionReason');
  // An unknown kind needs sentences of its own, as the empty `entity` would leave a gap in "Your …
  // proposal was accepted".
  const say = (ofKind: string, ofUnknownKind: string) => t(entity ? ofKind : ofUnknownKind, { entity, reason });

  if (activity.type === 'proposal_accepted') {
    return say('activity.proposalAcceptedToYou', 'activity.proposalOfUnknownKind.accepted');
  }
  if (activity.type === 'proposal_edited') {
    return say('activity.proposalEditedToYou', 'activity.proposalOfUnknownKind.edited');
  }
  // Of the three outcomes, a rejection alone changes its sentence with the reason.
  return reason
    ? say('activity.proposalRejectedToYouWithReason', 'activity.proposalOfUnknownKind.rejectedWithReason')
    : say('activity.proposalRejectedToYou', 'activity.proposalOfUnknownKind.rejected');
}

/**
 * Follows the same order as for proposals, with a table of its own: "duplicate-report" gives
 * "Duplicate report" even where the written reason is "Twice".
 */
function getDismissalMessage({ activity, t }: MessageRequest): string {
  const reason =
    translateCode(t, 'activity.reportDismissalReasons', getMetadataText(activity, 'reportDismissalCode')) ||
    getMetadataText(activity, 'rejectionReason');
  return reason ? t('activity.reportRejectedToYouWithReason', { reason }) : t('activity.reportRejectedToYou');
}
