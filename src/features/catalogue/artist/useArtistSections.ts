/*
 * Holds the state of an artist's page and derives from it which section is shown, in how many
 * columns and as which rows. The reducer keeps the section that was asked for; `getCurrentSection`
 * swaps it for one the artist has, and the columns and rows follow `current`, not
 * `state.activeSection`. Rows, state and dispatch are returned together, so the list and its
 * controls work from the same view.
 */
import { useMemo, useReducer } from 'react';
import type { ArtistDetail } from '@/domain/records/catalogue';
import { getAdaptiveGridColumns } from '@/ui/layout/gridColumns';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { useCardSection } from '../detail/useCardSection';
import {
  artistDetailReducer,
  buildArtistDetailSections,
  createArtistDetailState,
  getCurrentSection,
} from './artistDetailState';
import { type ArtistDetailListItem, buildAlbumRows, buildMemberRows, buildPhotocardRows } from './rows';

const MEMBER_GRID = { minColumns: 2, maxColumns: 4, minColumnWidth: 220 };
const ALBUM_GRID = { minColumns: 2, maxColumns: 4, minColumnWidth: 240 };
const TABS: ArtistDetailListItem = { type: 'tabs', id: 'tabs' };

/** The tabs of an artist's page and the rows of the one that is shown. `opensCards` counts at the first draw only. */
export function useArtistSections(artist: ArtistDetail, opensCards: boolean) {
  const [state, dispatch] = useReducer(artistDetailReducer, opensCards, createArtistDetailState);
  const sections = useMemo(() => buildArtistDetailSections(artist), [artist]);
  const current = getCurrentSection(state.activeSection, sections);

  const context = useMemo(() => ({ type: 'artist', artistId: artist.id, sort: 'createdAt' }) as const, [artist.id]);
  // The second half matters for an artist with cards only: `current` falls to `photocards` while
  // `hasVisitedCards` is still false.
  const cards = useCardSection(context, state.hasVisitedCards || current === 'photocards');

  const { width } = useScreenSize();
  const columns = {
    members: getAdaptiveGridColumns(width, MEMBER_GRID),
    albums: getAdaptiveGridColumns(width, ALBUM_GRID),
    photocards: cards.columns,
  }[current];

  // Opening a sort sheet replaces `state` but not `state.members` or `state.albums`, so it doesn't
  // cause the rows to be built again.
  const rows = useMemo(() => {
    if (current === 'members') return [TABS, ...buildMemberRows(artist.members, state.members, columns)];
    if (current === 'albums') return [TABS, ...buildAlbumRows(artist.albums, state.albums, columns)];
    return [TABS, ...buildPhotocardRows(cards.state, cards.photocards, columns)];
  }, [current, artist, state.members, state.albums, cards.state, cards.photocards, columns]);

  return { state, dispatch, sections, current, context, cards, columns, rows };
}
