// Apart from the building of links, so that screens which only lead to the viewer start without the schema library.
import { useRoute } from 'expo-router';
import { useMemo } from 'react';
import { USER_PHOTOCARD_SORT_OPTIONS } from '@/domain/enums/sorting';
import { photocardContextSchema } from '@/domain/schemas/photocardContext';
import { type PhotocardViewerContext, type PhotocardViewerSource, VIEWER_SOURCES } from './photocardViewerLink';

export interface PhotocardViewerRoute {
  initialPhotocardId: string;
  /** An album lists a card once for each of its members: this names the place that was meant. */
  initialMemberId?: string;
  providedContext?: PhotocardViewerContext;
  source: PhotocardViewerSource;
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
