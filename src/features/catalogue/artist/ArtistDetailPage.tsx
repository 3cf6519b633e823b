/*
 * Reads an artist by the route's `publicId` and shows it as a single list: the overview is the
 * header, and the tabs and the chosen section's content are rows. `useArtistSections` holds the
 * section state and turns it into `rows`, which `renderRow` maps to components by their type.
 * Controls and sort sheets change that state through the same `dispatch`, and so bring new rows.
 * `useTabsPosition` measures the header and the list to keep the scroll position steady through
 * these changes. Pulling to refresh reads both the artist and the cards, whichever tab is open.
 */
import type { LegendListRef } from '@legendapp/list/react-native';
import { useLocalSearchParams } from 'expo-router';
import { useRef, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Proposal } from '@/domain/enums/proposals';
import type { ArtistDetail } from '@/domain/records/catalogue';
import { useProfileActions } from '@/features/collectors/mutations';
import { PhotocardRow } from '@/features/photocards/grid/PhotocardRow';
import { playSelectionHaptic } from '@/platform/haptics';
import { useReduceMotionPreference } from '@/ui/motion/useReduceMotionPreference';
import { Heading } from '@/ui/text/Heading';
import { CardsFooter, CardsStatus } from '../detail/CardsStatus';
import { DetailList } from '../detail/DetailList';
import { DetailPage } from '../detail/DetailPage';
import { EmptyRow } from '../detail/EmptyRow';
import { FavouriteToggle } from '../detail/FavouriteToggle';
import { getPhotocardIdentity, useCardActions } from '../detail/useCardActions';
import { useArtist } from '../queries';
import type { ArtistSectionId } from './artistDetailState';
import { ArtistAlbumRow, ArtistMemberRow } from './ArtistGridRows';
import { ArtistOverview } from './ArtistOverview';
import { ArtistSectionControls, ArtistSectionTabs, ArtistSortSheet } from './ArtistSectionControls';
import type { ArtistDetailListItem } from './rows';
import { useArtistSections } from './useArtistSections';

/**
 * Kept outside the component so that the list gets the same array at every draw.
 */
const STICKY_ROWS = [0];

const cardActions = {
  getPhotocard: getPhotocardIdentity,
  navigationSource: 'artist_photocard_grid_item',
  menuSource: 'artist_photocard_context_menu',
};

/** A group or soloist, with tabs for their members, albums and cards. "?section=cards" begins with the last. */
export function ArtistDetailPage() {
  const { t } = useAppTranslation();
  const { publicId = '', section } = useLocalSearchParams<{ publicId?: string; section?: string }>();
  const query = useArtist(publicId, true);
  return (
    <DetailPage entityType="artist" query={query} errorMessage={t('errors.loading_artist')} HeaderAction={StanToggle}>
      {(artist) => <ArtistContent artist={artist} opensCards={section === 'cards'} refetch={query.refetch} />}
    </DetailPage>
  );
}

function StanToggle({ record: { id, proposal } }: { record: ArtistDetail }) {
  const { t } = useAppTranslation();
  const { isStanning, toggleStan, isLoading } = useProfileActions();
  // Only an approved artist can be made a favourite. The hooks stand above this return because
  // they must run in the same order at every draw.
  if (proposal !== Proposal.Approved) return null;
  return (
    <FavouriteToggle
      label={t('a11y.stan')}
      isFavourite={isStanning(id)}
      isSaving={isLoading}
      onToggle={() => toggleStan(id)}
    />
  );
}

interface ArtistContentProps {
  artist: ArtistDetail;
  opensCards: boolean;
  refetch: () => Promise<unknown>;
}

function ArtistContent({ artist, opensCards, refetch }: ArtistContentProps) {
  const { t } = useAppTranslation();
  // `current` is the section on show, and `rows` already belongs to it. `state` is handed on only
  // to the controls and the sort sheets.
  const { state, dispatch, sections, current, context, cards, columns, rows } = useArtistSections(artist, opensCards);
  // The handlers go to each row of cards, while the one `menu` they share is drawn once, beside
  // the list.
  const { menu, ...handlers } = useCardActions(context, cardActions);
  const { listRef, onListLayout, onOverviewLayout, minContentHeight, raiseTabs, returnToTabs } = useTabsPosition();
  const { statusBadgesByPhotocardId } = cards;
  // Also decides whether the list has a footer and asks for further pages at its end. In the other
  // sections, reaching the end loads nothing.
  const showsCards = current === 'photocards';

  const showSection = (section: ArtistSectionId) => {
    playSelectionHaptic();
    // Comes before the dispatch, so that the scroll is put right from the old rows' position and
    // the new section doesn't open somewhere in its middle.
    returnToTabs();
    dispatch({ type: 'set-active-section', section });
  };

  const renderRow = (row: ArtistDetailListItem) => {
    switch (row.type) {
      case 'tabs':
        return <ArtistSectionTabs sections={sections} activeSection={current} onPressSection={showSection} />;
      case 'member-controls':
        return <ArtistSectionControls section="members" {...{ state, dispatch }} onFocus={raiseTabs} />;
      case 'album-controls':
        return <ArtistSectionControls section="albums" {...{ state, dispatch }} onFocus={raiseTabs} />;
      case 'former-member-title':
        return (
          <Heading level={2} px={16} pt="2" pb="3">
            {t('artist.formerMembers')}
          </Heading>
        );
      case 'member-row':
        return <ArtistMemberRow members={row.members} columns={columns} />;
      case 'album-row':
        return <ArtistAlbumRow albums={row.albums} columns={columns} />;
      case 'photocard-row':
        return <PhotocardRow photocards={row.photocards} {...{ columns, statusBadgesByPhotocardId }} {...handlers} />;
      case 'empty':
        return <EmptyRow text={t('search.noResults')} />;
      // The remaining types are states of the cards, told apart by `type`. A new row type without
      // a case of its own would land here too.
      default:
        return <CardsStatus type={row.type} cards={cards} />;
    }
  };

  return (
    <View style={{ flex: 1 }} onLayout={onListLayout}>
      <DetailList
        ref={listRef}
        header={
          <View onLayout={onOverviewLayout}>
            <ArtistOverview artist={artist} />
          </View>
        }
        rows={rows}
        renderRow={renderRow}
        stickyHeaderIndices={STICKY_ROWS}
        minContentHeight={minContentHeight}
        footer={showsCards ? <CardsFooter cards={cards} /> : null}
        onEndReached={showsCards ? cards.fetchNextPageSafely : undefined}
        onRefresh={() => Promise.all([refetch(), cards.refresh()])}
      />
      <ArtistSortSheet section="members" {...{ state, dispatch }} />
      <ArtistSortSheet section="albums" {...{ state, dispatch }} />
      {menu}
    </View>
  );
}

/** Keeps the tabs where the collector has them while the rows below come and go. */
function useTabsPosition() {
  const listRef = useRef<LegendListRef>(null);
  // The header's height is also the offset at which the tabs begin. Both measurements are 0 until
  // the first layout, and follow later changes, such as moderators arriving in the overview.
  const [tabsOffset, setTabsOffset] = useState(0);
  const [listHeight, setListHeight] = useState(0);
  const isMotionReduced = useReduceMotionPreference();

  // With a header of 600 and a list of 700, the content is at least 1300 high, just enough to
  // scroll the tabs to the top even above a single row.
  return {
    listRef,
    onListLayout: ({ nativeEvent }: LayoutChangeEvent) => setListHeight(nativeEvent.layout.height),
    onOverviewLayout: ({ nativeEvent }: LayoutChangeEvent) => setTabsOffset(nativeEvent.layout.height),
    /** A section fills the screen even with one row, or every letter typed would pull the field away. */
    minContentHeight: tabsOffset + listHeight,
    /** Lifts the field, and its results, above the keyboard. */
    raiseTabs: () => void listRef.current?.scrollToOffset({ offset: tabsOffset, animated: !isMotionReduced }),
    /** Lets the next section begin with its first row. */
    returnToTabs: () => {
      // Scrolls back only from below the tabs. With the tabs at 600, a position of 1500 becomes
      // 600, but one of 200 stays, so that the overview doesn't jump away. `raiseTabs` has no such
      // condition, as the field has to rise from wherever it stands.
      const list = listRef.current;
      if (list && list.getState().scroll > tabsOffset)
        void list.scrollToOffset({ offset: tabsOffset, animated: false });
    },
  };
}
