/*
 * Shows the user's proposals as an endless list with refresh, deletion and a menu for approved
 * photocards. The pages of one query are flattened into rows, and that same query drives
 * refreshing, paging, the placeholder and the footer. Cards work out their own links and report
 * back through shared handlers; opening one first marks the cached record as stale and then
 * navigates. The menu sheet sits beside the list and is mounted once a photocard is there for it.
 */
import { LegendList } from '@legendapp/list/react-native';
import { useQueryClient } from '@tanstack/react-query';
import { useMemo } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { uniqueById } from '@/core/query/uniqueById';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import type { UserProposal } from '@/domain/records/proposals';
import { PhotocardContextMenuSheet } from '@/features/photocards/menu/PhotocardContextMenuSheet';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { useNewestFirst } from '@/ui/layout/useNewestFirst';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { NextPageFooter } from '@/ui/states/PagedListFooter';
import { type UserProposalFilters, useUserProposals } from '../queries';
import { getRecordKey } from './proposalActions';
import { ProposalListPlaceholder } from './ProposalListPlaceholder';
import { useApprovedPhotocardMenu } from './useApprovedPhotocardMenu';
import { useProposalDeletion } from './useProposalDeletion';
import { UserProposalCard } from './UserProposalCard';

export function ProposalList({ status, search, hasFilters }: UserProposalFilters & { hasFilters: boolean }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const queryClient = useQueryClient();
  const newestFirst = useNewestFirst();
  const paddingBottom = getBottomSafeAreaPadding({ bottomInset: useSafeAreaInsets().bottom, basePadding: 32 });

  const list = useUserProposals({ status, search });
  const { isRefreshing, triggerRefresh } = useRefreshControl(list.refetch);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);
  // Without a connection, the proposals of the last filters would stand under these for good.
  const pages = list.isPlaceholderData && list.isPaused ? undefined : list.data?.pages;
  // Pages are fetched at different times and may repeat a proposal, while the list needs unique
  // ids as keys. Without pages the result is an empty array, which brings up the placeholder.
  const proposals = useMemo(() => uniqueById(pages?.flatMap(({ data }) => data) ?? []), [pages]);

  const fetchNextPage = useSafeFetchNextPage(list);
  // Placeholder rows belong to the earlier filters, so reaching their end must not ask for more.
  // The footer's retry calls fetchNextPage directly, since this guard would swallow it after a
  // failure.
  const loadMore = () => {
    // After a failure it is the footer's Retry that asks again.
    if (!list.isPlaceholderData && !list.isFetchNextPageError) void fetchNextPage();
  };

  const { deleteProposal, deletingId } = useProposalDeletion(list.refetch);
  // Both deletingId and the menu's loadingId change while the rows stay the same, so they are
  // joined into extraData to get the busy rows drawn again. The first is compared with a
  // proposal's id, the second with its entityId, so two proposals for one photocard would both
  // show as loading.
  const { open: openMenu, ...menu } = useApprovedPhotocardMenu();
  // The cards are memoised, and new functions on each render would defeat that. A dependency that
  // changes its identity redraws the cards.
  const handlers = useMemo(
    () => ({
      onOpen(proposal: UserProposal, href: string) {
        // What is cached of the record may be from before its review.
        void queryClient.invalidateQueries({ queryKey: getRecordKey(proposal), refetchType: 'none' });
        // With refetchType 'none' the record is only marked as stale and nothing is fetched here,
        // so opening doesn't wait for a request.
        navigate(href);
      },
      onDelete: handleAsyncAction(deleteProposal, 'proposals.handleDelete'),
      onOpenMenu: handleAsyncAction(openMenu, 'proposals.handleLongPressApprovedPhotocard'),
    }),
    [deleteProposal, navigate, openMenu, queryClient],
  );

  // Rows are recycled: a card that scrolls away is reused for another proposal, so whatever
  // belongs to a proposal must come from the card's props. The item type, such as
  // 'creation:album', keeps the reuse among rows of a similar build.
  return (
    <>
      <LegendList
        {...newestFirst}
        // Other filters start at their top.
        key={`${status} ${search}`}
        recycleItems
        style={{ flex: 1 }}
        contentContainerStyle={{ paddingTop: 12, paddingLeft: 16, paddingRight: 16, paddingBottom }}
        data={proposals}
        extraData={`${deletingId} ${menu.loadingId}`}
        keyExtractor={({ id }) => id}
        getItemType={({ submissionType, entityType }) => `${submissionType}:${entityType}`}
        estimatedItemSize={170}
        drawDistance={700}
        renderItem={({ item }) => (
          <UserProposalCard
            proposal={item}
            isDeleting={item.id === deletingId}
            isLoadingActions={item.entityId === menu.loadingId}
            {...handlers}
          />
        )}
        onEndReached={loadMore}
        onEndReachedThreshold={0.5}
        refreshControl={refreshControl}
        ListEmptyComponent={<ProposalListPlaceholder list={list} hasFilters={hasFilters} />}
        ListFooterComponent={
          <NextPageFooter list={list} errorText={t('scan.proposalsError')} onRetry={fetchNextPage} />
        }
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
      />
      {menu.photocard && (
        <PhotocardContextMenuSheet
          photocard={menu.photocard}
          open={menu.isOpen}
          onOpenChange={menu.setIsOpen}
          navigationSource="approved_proposal_context_menu"
        />
      )}
    </>
  );
}
