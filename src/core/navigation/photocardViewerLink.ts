import { useRoute } from 'expo-router';
import { useMemo } from 'react';
import { USER_PHOTOCARD_SORT_OPTIONS, type UserPhotocardSort } from '@/domain/enums/sorting';
import { type PhotocardContext, photocardContextSchema } from '@/domain/schemas/photocardContext';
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

const VIEWER_SOURCES = ['binder', 'collection', 'direct'] as const;
export type PhotocardViewerSource = (typeof VIEWER_SOURCES)[number];

export interface PhotocardViewerRoute {
  initialPhotocardId: string;
  /** An album lists a card once for each of its members: this names the place that was meant. */
  initialMemberId?: string;
  providedContext?: PhotocardViewerContext;
  source: PhotocardViewerSource;
}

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

type Fields = Readonly<Record<string, unknown>>;

const toInitialMemberId = (value: unknown) => (typeof value === 'string' && value.trim()) || undefined;

const isPhotocardViewerSource = (value: unknown): value is PhotocardViewerSource =>
  VIEWER_SOURCES.some((source) => source === value);

function parseJsonObject(text: unknown): Fields | undefined {
  if (typeof text !== 'string') return undefined;
  try {
    const value: unknown = JSON.parse(text);
    return value && typeof value === 'object' ? (value as Fields) : undefined;
  } catch {
    return undefined;
  }
}

function parsePhotocardViewerContext(fields: Fields): PhotocardViewerContext | undefined {
  if (fields.type === 'single') {
    return typeof fields.photocardId === 'string' ? { type: 'single', photocardId: fields.photocardId } : undefined;
  }
  const { data: context } = photocardContextSchema.safeParse(fields);
  const sort = USER_PHOTOCARD_SORT_OPTIONS.find((option) => option === fields.sort);
  return context?.type === 'collection' && sort ? { ...context, sort } : context;
}

/** Reads the viewer's link, trusting nothing in it: a broken context is no context, and the card opens alone. */
export function parsePhotocardViewerRoute(params: Fields): PhotocardViewerRoute {
  const fields = parseJsonObject(params.context);
  const context = fields && parsePhotocardViewerContext(fields);
  const contextMemberId = toInitialMemberId(fields?.initialMemberId);
  return {
    initialPhotocardId: typeof params.initialPhotocardId === 'string' ? params.initialPhotocardId : '',
    initialMemberId: toInitialMemberId(params.initialMemberId) ?? contextMemberId,
    providedContext: context && contextMemberId ? { ...context, initialMemberId: contextMemberId } : context,
    source: isPhotocardViewerSource(params.source) ? params.source : 'direct',
  };
}

/** The link that opened this screen; the same object for as long as the link is the same. */
export function usePhotocardViewerRoute(): PhotocardViewerRoute {
  // Not `useLocalSearchParams`: it decodes a second time, which garbles a search text that holds "%".
  const { initialPhotocardId, context, initialMemberId, source }: Fields = { ...useRoute().params };
  return useMemo(
    () => parsePhotocardViewerRoute({ initialPhotocardId, context, initialMemberId, source }),
    [initialPhotocardId, context, initialMemberId, source],
  );
}
