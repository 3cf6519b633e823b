/*
 * Loads an album by its public id and shows it as one list: a header with the hero, overview and
 * filters, then the rows of cards. The filters shape a context, the context drives the card
 * section and the card actions, and the loaded slots are turned into typed rows that renderRow
 * draws. A failed refresh by hand appears among the rows, and other card errors in the footer, so
 * the same error is not told twice.
 */
import { useLocalSearchParams } from 'expo-router';
import { useMemo, useState } from 'react';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useSignedInUserId } from '@/core/session/authStore';
import { Proposal } from '@/domain/enums/proposals';
import type { AlbumDetail } from '@/domain/records/catalogue';
import type { PhotocardSlot } from '@/features/photocards/lists/slots';
import { CardsFooter, CardsStatus } from '../detail/CardsStatus';
import { DetailHero } from '../detail/DetailHero';
import { DetailList } from '../detail/DetailList';
import { DetailPage } from '../detail/DetailPage';
import { EmptyRow } from '../detail/EmptyRow';
import { useCardActions } from '../detail/useCardActions';
import { type CardSection, useCardSection } from '../detail/useCardSection';
import { useAlbum } from '../queries';
import { ScanContentHint } from '../ScanContentHint';
import { AlbumOverview } from './AlbumOverview';
import { AlbumMemberDividerRow, AlbumPobDividerRow, AlbumSlotRow } from './cards/AlbumCardRows';
import { AlbumPhotocardsHeader } from './cards/AlbumPhotocardsHeader';
import {
  buildAlbumPhotocardContext,
  createEmptyAlbumPhotocardFilters,
  hasActiveAlbumPhotocardFilters,
} from './cards/filters';
import { type AlbumListRow, buildAlbumPhotocardRows } from './cards/rows';
import { AlbumPossession } from './possession/AlbumPossession';
import { useOwnedCount } from './queries';

/**
 * Kept outside the component, so that the hook gets the same object on each render.
 */
const slotActions = {
  getPhotocard: (slot: PhotocardSlot) => slot.photocard,
  getInitialMemberId: (slot: PhotocardSlot) => slot.slotContext?.memberId,
  navigationSource: (slot: PhotocardSlot) =>
    slot.isPob ? 'album_photocards_pob_slot' : 'album_photocards_inclusion_slot',
  menuSource: 'album_photocards_context_menu',
};

/** An album with the collector's copies of it, and its cards member by member. */
export function AlbumDetailPage() {
  const { publicId = '' } = useLocalSearchParams<{ publicId?: string }>();
  const userId = useSignedInUserId();
  const query = useAlbum(publicId, userId, true);
  return (
    <DetailPage entityType="album" query={query}>
      {(album) => <AlbumContent album={album} refetch={query.refetch} />}
    </DetailPage>
  );
}

/** One that fails is told above the cards. Other failures are told at their end, where they move nothing. */
function useRefreshByHand({ refresh, isError, errorUpdatedAt }: CardSection) {
  // Zero means no refresh by hand has finished yet, so an error from the first load is not taken
  // for one.
  const [refreshedAt, setRefreshedAt] = useState(0);
  return {
    hasRefreshFailed: isError && errorUpdatedAt <= refreshedAt,
    // The time is taken after the wait, so an error of this refresh is no later than it. If the
    // refresh fails at 1000 and ends at 1005, 1000 <= 1005 marks it as failed by hand; a next page
    // failing at 2000 is later than 1005 and goes to the footer.
    refreshByHand: async () => {
      await refresh();
      setRefreshedAt(Date.now());
    },
  };
}

function AlbumContent({ album, refetch }: { album: AlbumDetail; refetch: () => Promise<unknown> }) {
  const { t } = useAppTranslation();
  const [filters, setFilters] = useState(createEmptyAlbumPhotocardFilters);
  // Changes only with the album's id or the filters, so refetching the same album keeps the
  // context that the cards and actions are built on.
  const context = useMemo(() => buildAlbumPhotocardContext(album.id, filters), [album.id, filters]);
  const cards = useCardSection(context);
  // The menu is drawn once beside the list, while the handlers go to each slot row.
  const { menu, ...handlers } = useCardActions(context, slotActions);
  const owned = useOwnedCount(album, cards);

  const { hasRefreshFailed, refreshByHand } = useRefreshByHand(cards);

  const { state, slots, columns, statusBadgesByPhotocardId } = cards;
  const noPobLabel = t('photocard.noPob');
  // The refresh flag is merged in here, so it has to be listed as a dependency beside the state.
  const rows = useMemo(
    () => buildAlbumPhotocardRows({ ...state, hasRefreshFailed }, slots, { noPobLabel, columns }),
    [state, hasRefreshFailed, slots, noPobLabel, columns],
  );

  const renderRow = (row: AlbumListRow) => {
    switch (row.type) {
      case 'slot-row':
        return <AlbumSlotRow cells={row.cells} {...{ columns, statusBadgesByPhotocardId }} {...handlers} />;
      case 'member-divider':
        return <AlbumMemberDividerRow member={row.member} />;
      case 'pob-divider':
        return <AlbumPobDividerRow />;
      // No rows can mean two things: active filters that match nothing, or an album without cards.
      // Only the second invites a scan.
      case 'empty':
        return hasActiveAlbumPhotocardFilters(filters) ? (
          <EmptyRow text={t('search.noResults')} />
        ) : (
          <EmptyRow text={t('album.noPhotocards')}>
            <ScanContentHint source="album_empty" />
          </EmptyRow>
        );
      default:
        // Takes the remaining row types, the states of loading and failure. Its refresh is swapped
        // for the one by hand, so that a retry from the row is timed like a pull on the list.
        return <CardsStatus type={row.type} cards={{ ...cards, refresh: refreshByHand }} />;
    }
  };

  return (
    <>
      <DetailList
        header={
          <>
            <DetailHero record={album} look="cover" />
            <YStack gap="4" p={16} pb="1">
              <AlbumOverview album={album} ownedCount={owned.count} />
              {album.proposal === Proposal.Approved ? <AlbumPossession album={album} /> : null}
              <AlbumPhotocardsHeader album={album} filters={filters} onChange={setFilters} />
            </YStack>
          </>
        }
        rows={rows}
        renderRow={renderRow}
        footer={<CardsFooter cards={{ ...cards, isError: cards.isError && !hasRefreshFailed }} />}
        onEndReached={cards.fetchNextPageSafely}
        onRefresh={() => Promise.all([refetch(), refreshByHand(), owned.refetch()])}
      />
      {menu}
    </>
  );
}
