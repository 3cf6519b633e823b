import { getCatalogEntityRoute, routes } from '@/core/navigation/routes';
import { uniqueById } from '@/core/query/uniqueById';
import type { ActivityEntry, ActivityType, ActivityUser } from '@/domain/records/feed';

const PROPOSAL_TYPES: readonly string[] = [
  'proposal_accepted',
  'proposal_rejected',
  'proposal_edited',
  'photocard_proposal_accepted_with_edits',
] satisfies ActivityType[];

const REPORT_TYPES: readonly string[] = ['report_accepted', 'report_rejected'] satisfies ActivityType[];

const isProposal = ({ type }: ActivityEntry) => PROPOSAL_TYPES.includes(type);

/** The outcome of a proposal or a report. Who decided it is never shown. */
export const isModeration = (activity: ActivityEntry) => isProposal(activity) || REPORT_TYPES.includes(activity.type);

/** Every other entry begins with a collector's name, and makes no sense without one. */
export const isShowable = (activity: ActivityEntry) =>
  isModeration(activity) || Boolean(activity.user ?? activity.targetUser);

const involves = ({ user, targetUser }: ActivityEntry, viewerId: string | undefined) =>
  viewerId !== undefined && (user?.id === viewerId || targetUser?.id === viewerId);

type MetadataText = 'entityType' | 'entityId' | 'rejectionReasonCode' | 'reportDismissalCode' | 'rejectionReason';

/** A field that is no text counts as absent. */
export function getMetadataText({ metadata }: ActivityEntry, field: MetadataText): string | undefined {
  const value: unknown = typeof metadata === 'object' && metadata !== null && Reflect.get(metadata, field);
  return typeof value === 'string' ? value : undefined;
}

/** The entries of these pages that are news to the viewer: each once, and no follows between other collectors. */
export function selectActivities(pages: readonly { data: ActivityEntry[] }[], viewerId: string | undefined) {
  return uniqueById(pages.flatMap((page) => page.data)).filter(
    (activity) => activity.type !== 'followed_user' || involves(activity, viewerId),
  );
}

/** Whom an entry is about. For what the viewer did to somebody, such as a follow, that is the other one. */
export function getActivityDisplayUser(activity: ActivityEntry, currentUserId?: string): ActivityUser | null {
  const { user, targetUser } = activity;
  if (!isProposal(activity) && targetUser && user?.id === currentUserId) return targetUser;
  return user ?? targetUser ?? null;
}

export const getActivityUserProfileParam = ({ username, id }: ActivityUser) => username || id;

/** Where an entry leads, if anywhere. `profileParam` is that of its display user. */
export function getActivityHref(activity: ActivityEntry, profileParam: string, currentUserId?: string): string | null {
  if (isProposal(activity)) return involves(activity, currentUserId) ? getProposalHref(activity) : null;

  switch (activity.type) {
    case 'photocard_added':
    case 'photocard_wanted':
    case 'report_accepted':
    case 'report_rejected':
      return activity.photocardId ? routes.photocard(activity.photocardId) : null;
    case 'started_collecting':
      return activity.artistId ? routes.artist(activity.artistId) : null;
    case 'badge_unlocked':
      return `${routes.profile(profileParam)}?tab=achievements`;
    default:
      return routes.profile(profileParam);
  }
}

function getProposalHref(activity: ActivityEntry): string | null {
  if (activity.type === 'proposal_rejected') return routes.scanProposals();
  if (activity.photocardId) return routes.photocard(activity.photocardId);

  const entityType = getMetadataText(activity, 'entityType');
  const entityId = getMetadataText(activity, 'entityId');
  return entityType && entityId ? getCatalogEntityRoute(entityType, entityId) : null;
}

/** "aurora-taxi" tells a collector something, "676ab5ff-98cd-…" doesn't. */
const isReadable = (id: string) => !/^[\da-f]{8}-[\da-f]{4}-/.test(id);

/** Tells which card or record a moderator's decision concerns. Other entries need no such line. */
export function getActivityDetail(activity: ActivityEntry): string | undefined {
  if (!isModeration(activity)) return undefined;

  const [card] = activity.photocards;
  const names = card && [
    ...[...card.artists, ...card.members, ...card.albums].map(({ name }) => name),
    ...card.versions.map(({ version }) => version),
  ];
  const id = getMetadataText(activity, 'entityId');
  return names?.filter(Boolean).join(' • ') || (id && isReadable(id) ? `#${id}` : undefined);
}
