/*
 * Reads the loosely typed parameters of a proposal link into values that the forms can start from.
 * Each parameter is checked by itself, so one broken value doesn't spoil the others; the artist
 * ids are put together last, since they depend on the kind, the edit id and the entry.
 */
import { z } from 'zod';

type Parameter = string | string[] | undefined;

export type ProposalLinkParams = Partial<
  Record<'resource' | 'editId' | 'artistId' | 'entry' | 'query' | 'relatedArtistIds', Parameter>
>;

/** What a select hands over: the text typed into it, and the artists chosen in its form. */
type CatalogueProposalEntry = { search: string; relatedArtistIds: string[] };

const resourceSchema = z.enum(['album', 'artist', 'member', 'label', 'pob']);
const artistIdsSchema = z.array(z.string().min(1)).max(100);

const first = (value: Parameter) => (Array.isArray(value) ? value[0] : value);

/**
 * Bad JSON and a failed schema check both end in the catch. One bad id empties the list:
 * '["a",""]' gives [].
 */
function parseArtistIds(json = '[]'): string[] {
  try {
    return artistIdsSchema.parse(JSON.parse(json));
  } catch {
    return [];
  }
}

function parseCatalogueProposalEntry(params: ProposalLinkParams): CatalogueProposalEntry | undefined {
  const search = first(params.query)?.trim();
  if (first(params.entry) !== 'selector' || !search) return undefined;
  return { search, relatedArtistIds: parseArtistIds(first(params.relatedArtistIds)) };
}

/**
 * The set keeps the first place of a repeated id: 'b' with ["a","b"] gives ["b","a"].
 */
const getCatalogueEntryArtistIds = (artistId: string | undefined, relatedArtistIds: string[] = []) => [
  ...new Set(artistId ? [artistId, ...relatedArtistIds] : relatedArtistIds),
];

/** Never fails: whatever is broken counts as absent. */
export function readProposalLink(params: ProposalLinkParams) {
  // A repeated kind is an array, which the enum refuses, whereas a repeated query counts by its
  // first value.
  const resource = resourceSchema.safeParse(params.resource).data;
  const editId = (typeof params.editId === 'string' && params.editId) || undefined;
  const artistId = first(params.artistId)?.trim() || undefined;
  const entry = parseCatalogueProposalEntry(params);

  const startsWithArtists = !editId && (resource === 'album' || resource === 'member');
  const artistIds = startsWithArtists ? getCatalogueEntryArtistIds(artistId, entry?.relatedArtistIds) : [];
  return { resource, editId, artistId, entry, artistIds };
}
