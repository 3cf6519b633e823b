/*
 * Puts a binder together on screen: a pager of sheets with their names, a line that tells the
 * position, and the dots. The pages come from the binder, with the unsaved order and names from
 * the props laid over them. Edits take two ways: names and order go up to the parent, while adding
 * or deleting a page and removing a card are sent at once by `useBinderChanges`. Pager, note and
 * dots all follow the carousel's `currentPageIndex`, so a swipe, a dot and a moved page end in the
 * same state.
 */
import { useIsFocused } from 'expo-router';
import BookOpen from 'lucide-react-native/icons/book-open';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { buildPhotocardViewerHref } from '@/core/navigation/photocardViewerLink';
import type { Binder, BinderPage } from '@/domain/records/binders';
import { Button } from '@/ui/forms/Button';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { Pager } from '@/ui/pager/Pager';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { StateLayout } from '@/ui/states/StateLayout';
import { Note } from '@/ui/text/Note';
import {
  type BinderListItem,
  buildBinderListData,
  getBinderPageIndicator,
  isAddPageButtonItem,
  moveBinderPage,
  orderBinderPagesByIds,
} from '../binders/pageModel';
import { type FoundBinderTarget, holdsTarget } from '../locations/destination';
import { AddPageButton } from './AddPageButton';
import { useBinderLook } from './binderLook';
import { BinderPageName } from './BinderPageName';
import { BinderPageView, BinderSheet } from './BinderPageView';
import { BinderPagination } from './BinderPagination';
import type { SlotActions } from './BinderSlotView';
import type { BinderPageEdits } from './pageEdits';
import { useBinderChanges } from './useBinderChanges';
import { useBinderPageCarousel } from './useBinderPageCarousel';

/** What a page leaves free: at its sides, and for its name, the indicator and the dots. */
const SIDE_ROOM = 40;
const FRAME_HEIGHT = 144;

interface BinderViewProps extends BinderPageEdits {
  binder: Binder;
  /** Opens the binder there, with the slot outlined until the page is turned. */
  initialTarget?: FoundBinderTarget;
  canEdit: boolean;
  isEditMode: boolean;
  /**
   * Gets the ids of all pages in their new order, not just the page that moved.
   */
  onPageOrderChange: (pageIds: string[]) => void;
  onPageNameChange: (pageId: string, name: string) => void;
  onFillSlot: SlotActions['onFillSlot'];
}

/** A binder, one page at a time. */
export function BinderView(props: BinderViewProps) {
  const { binder, initialTarget, canEdit, pageOrder, pageNames, onPageOrderChange } = props;
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const isFocused = useIsFocused();
  // Edit mode alone is not enough: without `canEdit` the binder stays in its reading view.
  const isEditing = props.isEditMode && canEdit;
  const changes = useBinderChanges(binder);

  const { width, height } = useScreenSize();
  // Undefined until the first layout, which also keeps the area invisible until then.
  const [areaHeight, setAreaHeight] = useState<number>();
  // Before the area is measured, 72% of the screen stands in: 576 on a screen 800 high. Afterwards
  // an area of 700 leaves 700 - 144 = 556 for the page. The floor of 0 keeps a very low area from
  // giving a negative height.
  const maxHeight = areaHeight === undefined ? height * 0.72 : Math.max(0, areaHeight - FRAME_HEIGHT);
  const look = useBinderLook(binder, width - SIDE_ROOM, maxHeight);

  // Memoised because `movePage` depends on it: a new array on each render would give each page
  // name a new callback and undo its memo.
  const pages = useMemo(() => orderBinderPagesByIds(binder.pages, pageOrder), [binder.pages, pageOrder]);
  // May hold the entry for adding a page besides the pages themselves. The carousel therefore
  // counts `items`, while the arrows, the indicator and the dots count `pages`.
  const items = buildBinderListData(pages, isEditing);
  const { currentPageIndex, hasTurned, isDrawn, handleSettle, handlePagePress } = useBinderPageCarousel({
    startIndex: initialTarget?.pageIndex ?? 0,
    itemCount: items.length,
    columnCount: binder.gridCols,
  });
  // Worked out on each render, so the outline goes as soon as a page has been turned or
  // `holdsTarget` no longer accepts the location.
  const target = initialTarget && !hasTurned && holdsTarget(binder, initialTarget) ? initialTarget : undefined;

  // Kept stable for the memoised page and slot views, which would otherwise all redraw with this
  // component.
  const openCard = useCallback(
    (photocardId: string) => navigate(buildPhotocardViewerHref({ photocardId, source: 'binder' })),
    [navigate],
  );

  const movePage = useCallback(
    (pageId: string, step: -1 | 1) => {
      const order = pages.map(({ id }) => id);
      const moved = moveBinderPage(order, pageId, step);
      // The same array coming back means that nothing moved, so no new order is reported and the
      // pager stays put.
      if (moved === order) return;
      onPageOrderChange(moved);
      // Follows the page to its new place: moving `a` one step on in a, b, c gives b, a, c, and
      // the pager goes to index 1.
      handlePagePress(moved.indexOf(pageId));
    },
    [pages, onPageOrderChange, handlePagePress],
  );

  // A typed name wins over the saved one, even when it is an empty string, since `??` passes over
  // only null and undefined. An erased name thus stays erased in the field. Only a page without
  // slot records can be deleted.
  const renderName = (page: BinderPage, position: number) => (
    <BinderPageName
      pageId={page.id}
      name={pageNames[page.id] ?? page.name ?? ''}
      isEditing={isEditing}
      position={position}
      pageCount={pages.length}
      canDelete={page.slots.length === 0}
      onRename={props.onPageNameChange}
      onMove={movePage}
      onDelete={changes.deletePage}
    />
  );

  const renderSheet = (item: BinderListItem, position: number) => {
    if (isAddPageButtonItem(item))
      return <AddPageButton look={look} isBusy={changes.isAddingPage} onPress={changes.addPage} />;
    // Seen only while a glide to a distant page flies past.
    if (!isDrawn(position)) return <BinderSheet look={look} />;
    // The slot index goes only to the page that holds the target. The others get undefined, and
    // their props stay the same when the outline goes.
    return (
      <BinderPageView
        look={look}
        page={item}
        isEditing={isEditing}
        targetSlotIndex={item.id === target?.pageId ? target.slotIndex : undefined}
        onOpenCard={openCard}
        onFillSlot={props.onFillSlot}
        onRemoveCard={changes.removeCard}
      />
    );
  };

  // With no pages and no entry for adding one, there is nothing to page through. The button
  // depends on `canEdit`, not on edit mode, so an owner can create the first page straight from
  // the reading view.
  if (items.length === 0) {
    return <EmptyBinder isBusy={changes.isAddingPage} onAddPage={canEdit ? changes.addPage : undefined} />;
  }

  return (
    <View
      // The first size is a guess, from which the page would shrink before one's eyes.
      style={[styles.area, areaHeight === undefined && styles.unmeasured]}
      onLayout={({ nativeEvent: { layout } }) => {
        // The browser hides a screen that lies under another, and reports no height for it.
        if (layout.height > 0) setAreaHeight(layout.height);
      }}
    >
      <Pager
        label={binder.name}
        items={items}
        getKey={({ id }) => id}
        activeKey={items[currentPageIndex]?.id ?? ''}
        width={width}
        glide
        enabled={isFocused}
        onSettle={(_item, index) => handleSettle(index)}
        renderPage={(item, position) => (
          <View style={styles.item}>
            <View style={styles.nameLine}>
              {!isAddPageButtonItem(item) && isDrawn(position) && renderName(item, position)}
            </View>
            {renderSheet(item, position)}
          </View>
        )}
      />
      <Note aria-live="polite" minH={20} text="center">
        {getBinderPageIndicator(currentPageIndex, pages.length, t)}
      </Note>
      {pages.length > 0 && (
        <BinderPagination
          pageCount={pages.length}
          currentIndex={currentPageIndex}
          width={width}
          onPagePress={handlePagePress}
        />
      )}
    </View>
  );
}

/**
 * Without `onAddPage` only the message is shown. While a page is being added the button is
 * disabled, so a second press can't ask for another.
 */
function EmptyBinder({ isBusy, onAddPage }: { isBusy: boolean; onAddPage?: () => void }) {
  const { t } = useAppTranslation();
  return (
    <StateLayout icon={BookOpen} tone="neutral" title={t('binder.noPages')}>
      {onAddPage && (
        <Button
          theme="active"
          icon={isBusy ? BusyIcon : CirclePlus}
          disabled={isBusy}
          aria-busy={isBusy}
          onPress={onAddPage}
        >
          {t('binder.createFirstPage')}
        </Button>
      )}
    </StateLayout>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  unmeasured: { opacity: 0 },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
  // As high without a name as with its field, so that all pages lie level and none moves when editing begins.
  nameLine: {
    width: '100%',
    maxWidth: 420,
    height: 48,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
