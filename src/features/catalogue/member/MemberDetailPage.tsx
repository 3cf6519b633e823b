import { useLocalSearchParams } from 'expo-router';
import { memo, useMemo, useState } from 'react';
import { View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Proposal } from '@/domain/enums/proposals';
import type { MemberDetail } from '@/domain/records/catalogue';
import type { PhotocardAlbum } from '@/domain/records/photocards';
import { FilterBottomSheet } from '@/features/collection/filters/FilterBottomSheet';
import { useProfileActions } from '@/features/collectors/mutations';
import { PhotocardRow } from '@/features/photocards/grid/PhotocardRow';
import { CardsFooter, CardsStatus } from '../detail/CardsStatus';
import { DetailHero } from '../detail/DetailHero';
import { DetailList } from '../detail/DetailList';
import { DetailPage } from '../detail/DetailPage';
import { EmptyRow } from '../detail/EmptyRow';
import { FavouriteToggle } from '../detail/FavouriteToggle';
import { LinkRow } from '../detail/LinkRow';
import { PhotocardsHeader } from '../detail/PhotocardsHeader';
import { getPhotocardIdentity, useCardActions } from '../detail/useCardActions';
import { useCardSection } from '../detail/useCardSection';
import { useMember } from '../queries';
import { ScanContentHint } from '../ScanContentHint';
import { useDetailPrefetchIntent } from '../useDetailPrefetchIntent';
import { MemberOverview } from './MemberOverview';
import { useMemberAlbumFilterOptions } from './queries';
import { buildMemberPhotocardRows, type MemberPhotocardListItem } from './rows';

const NONE: never[] = [];

const cardActions = {
  getPhotocard: getPhotocardIdentity,
  navigationSource: 'member_photocard_grid_item',
  menuSource: 'member_photocard_context_menu',
};

/** A member with their artists, and their cards album by album. */
export function MemberDetailPage() {
  const { t } = useAppTranslation();
  const { publicId = '' } = useLocalSearchParams<{ publicId?: string }>();
  const query = useMember(publicId, true);
  return (
    <DetailPage entityType="member" query={query} errorMessage={t('errors.loading_member')} HeaderAction={BiasToggle}>
      {(member) => <MemberContent member={member} refetch={query.refetch} />}
    </DetailPage>
  );
}

function BiasToggle({ record: { id, proposal } }: { record: MemberDetail }) {
  const { t } = useAppTranslation();
  const { isBiasing, toggleBias, isLoading } = useProfileActions();
  if (proposal !== Proposal.Approved) return null;
  return (
    <FavouriteToggle
      label={t('a11y.bias')}
      isFavourite={isBiasing(id)}
      isSaving={isLoading}
      onToggle={() => toggleBias(id)}
    />
  );
}

function MemberContent({ member, refetch }: { member: MemberDetail; refetch: () => Promise<unknown> }) {
  const { t } = useAppTranslation();
  const filter = useAlbumFilter(member.publicId);
  const { albumIds } = filter;
  const context = useMemo(
    () => ({ type: 'member', memberId: member.id, albumIds, sort: 'albumReleaseDate' }) as const,
    [member.id, albumIds],
  );
  const cards = useCardSection(context);
  const { menu, ...handlers } = useCardActions(context, cardActions);

  const { state, photocards, columns, statusBadgesByPhotocardId } = cards;
  const rows = useMemo(
    () => buildMemberPhotocardRows(state, photocards, columns, albumIds),
    [state, photocards, columns, albumIds],
  );

  const renderRow = (row: MemberPhotocardListItem) => {
    switch (row.type) {
      case 'photocard-row':
        return <PhotocardRow photocards={row.photocards} {...{ columns, statusBadgesByPhotocardId }} {...handlers} />;
      case 'album-header':
        return <AlbumHeader album={row.album} artistName={row.artistName} />;
      case 'empty':
        return (
          <EmptyRow text={t('member.no_photocards')}>
            <ScanContentHint source="member_empty" />
          </EmptyRow>
        );
      default:
        return <CardsStatus type={row.type} cards={cards} />;
    }
  };

  return (
    <>
      <DetailList
        header={
          <>
            <DetailHero record={member} look="portrait" />
            <YStack gap="4" p={16} pb={0}>
              <MemberOverview member={member} />
              <PhotocardsHeader hasActiveFilters={albumIds.length > 0} onOpenFilter={filter.open} />
            </YStack>
          </>
        }
        rows={rows}
        renderRow={renderRow}
        footer={<CardsFooter cards={cards} />}
        onEndReached={cards.fetchNextPageSafely}
        onRefresh={() => Promise.all([refetch(), cards.refresh(), filter.refresh()])}
      />
      {filter.sheet}
      {menu}
    </>
  );
}

/** The albums that the cards are narrowed to. The choices are read only once the sheet has been opened. */
function useAlbumFilter(publicId: string) {
  const [albumIds, setAlbumIds] = useState<string[]>([]);
  const [{ isOpen, wasOpened }, setSheet] = useState({ isOpen: false, wasOpened: false });
  const albums = useMemberAlbumFilterOptions(publicId, undefined, { enabled: wasOpened });
  const setIsOpen = (open: boolean) => setSheet({ isOpen: open, wasOpened: true });

  return {
    albumIds,
    open: () => setIsOpen(true),
    refresh: async () => wasOpened && albums.refetch(),
    sheet: wasOpened && (
      <FilterBottomSheet
        open={isOpen}
        onOpenChange={setIsOpen}
        albums={albums.data ?? NONE}
        artists={NONE}
        members={NONE}
        selectedAlbumIds={albumIds}
        selectedArtistIds={NONE}
        selectedMemberIds={NONE}
        collapsedSectionsOverride={{ album: false }}
        isLoading={albums.isLoading}
        isError={albums.isError}
        isPaused={albums.isPending && albums.isPaused}
        onRetry={() => void albums.refetch()}
        onApply={(_artistIds, _memberIds, chosenIds) => setAlbumIds(chosenIds)}
      />
    ),
  };
}

const AlbumHeader = memo(function AlbumHeader({ album, artistName }: { album: PhotocardAlbum; artistName: string }) {
  const { openAlbum } = useDetailPrefetchIntent();
  return (
    <View px={16} pt="3" pb="2">
      <LinkRow
        record={album}
        lines={[artistName]}
        aria-label={[album.name, artistName].filter(Boolean).join(', ')}
        onPress={() => openAlbum(album.publicId, 'member_photocard_album_header')}
      />
    </View>
  );
});
