import type { UserPhotocardSort } from '@/domain/enums/sorting';
import type { PhotocardContext } from '@/domain/schemas/photocardContext';
import { routes } from './routes';

type CollectionContext = Extract<PhotocardContext, { type: 'collection' }>;

/** A list of cards. The order of a collection is the device's own business: the service knows none. */
export type PhotocardListContext =
  | Exclude<PhotocardContext, CollectionContext>
  | (CollectionContext & { sort?: UserPhotocardSort });

/** What the viewer swipes through; "single" means that there is no list. */
export type PhotocardViewerContext = (PhotocardListContext | { type: 'single'; photocardId: string }) & {
  initialMemberId?: string;
};

export const VIEWER_SOURCES = ['binder', 'collection', 'direct'] as const;
export type PhotocardViewerSource = (typeof VIEWER_SOURCES)[number];

interface PhotocardViewerLink {
  photocardId: string;
  context?: PhotocardViewerContext;
  initialMemberId?: string;
  source?: PhotocardViewerSource;
}

export function buildPhotocardViewerHref({ photocardId, context, initialMemberId, source }: PhotocardViewerLink) {
  const params = new URLSearchParams();
  if (context) params.set('context', JSON.stringify(initialMemberId ? { ...context, initialMemberId } : context));
  if (initialMemberId) params.set('initialMemberId', initialMemberId);
  if (source) params.set('source', source);
  const query = params.toString();
  return routes.photocard(photocardId) + (query ? `?${query}` : '');
}
