/*
 * Joins the catalogue of badges with one collector's records, cuts the result into rows by screen
 * width and shows them in a list that scrolls together with the header. Until both queries have
 * data there are no rows, and the footer says why: no network, an error, still loading, or no
 * badges at all. Pressing a badge stores its item in the grid's state, from which the single
 * detail sheet below the list is fed.
 */
import { LegendList, type LegendListProps } from '@legendapp/list/react-native';
import { memo, type ReactElement, useCallback, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SizableText, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { chunkByColumns, getAdaptiveGridColumns } from '@/ui/layout/gridColumns';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { PagedListFooter } from '@/ui/states/PagedListFooter';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { BadgeDetailSheet } from './BadgeDetailSheet';
import { BadgeIcon } from './BadgeIcon';
import { type BadgeItem, buildBadgeItems } from './badgeItems';
import { useBadges, useUserBadges } from './queries';

const COLUMN_BOUNDS = { minColumns: 3, maxColumns: 6, minColumnWidth: 180 };

interface BadgeGridProps extends Pick<LegendListProps<BadgeItem[]>, 'refreshControl'> {
  /** Without it, the signed-in user. */
  userId?: string;
  /** While false, only the header shows and nothing is loaded. */
  showBadges?: boolean;
  /**
   * Scrolls with the rows and stays in place whatever state the badges are in.
   */
  ListHeaderComponent?: ReactElement;
}

/** A collector's badges as a scrolling page, with the sheet that explains each. */
export function BadgeGrid({ userId, showBadges = true, ListHeaderComponent, refreshControl }: BadgeGridProps) {
  const { bottom } = useSafeAreaInsets();
  const { width, height } = useScreenSize();
  // Also the key of the list, so a new number of columns, as after turning the device, mounts the
  // list anew instead of fitting old rows to new widths.
  const columns = getAdaptiveGridColumns(width, COLUMN_BOUNDS);
  const badges = useBadges(showBadges);
  // Both queries take showBadges as their enabled flag, so a hidden grid sends no request on its
  // own.
  const userBadges = useUserBadges(userId, showBadges);
  // Without the collector's records every badge would look locked.
  const rows = useMemo(
    () =>
      showBadges && badges.data && userBadges.data
        ? chunkByColumns(buildBadgeItems(badges.data, userBadges.data), columns)
        : [],
    [showBadges, badges.data, userBadges.data, columns],
  );
  // True while loading, after a failed first load and for an empty catalogue alike; NoBadges tells
  // these apart. It stays false when badges are hidden, so that no spinner or message appears
  // under the header.
  const isEmpty = showBadges && rows.length === 0;
  // Closing changes only open and keeps the item, so the sheet still has its content while it goes
  // away. The item is the one from the moment of the press, and later refetches don't replace it.
  const [sheet, setSheet] = useState<{ item?: BadgeItem; open: boolean }>({ open: false });
  // Keeps one identity across renders; a new function each time would defeat the memo of
  // BadgeGridItem.
  const showDetails = useCallback((item: BadgeItem) => setSheet({ item, open: true }), []);

  return (
    <>
      <LegendList
        key={columns}
        style={styles.list}
        data={rows}
        keyExtractor={(row) => row.map(({ badge }) => badge.code).join()}
        renderItem={({ item: row }) => (
          <XStack px="3" pt="4">
            {row.map((item) => (
              <BadgeGridItem key={item.badge.code} item={item} columns={columns} onPress={showDetails} />
            ))}
          </XStack>
        )}
        recycleItems={false}
        estimatedItemSize={116}
        maintainVisibleContentPosition={false}
        showsVerticalScrollIndicator={false}
        refreshControl={refreshControl}
        ListHeaderComponent={ListHeaderComponent}
        ListFooterComponent={
          // So high that a page which is scrolled down stays where it is until the badges are there.
          <View pb={bottom + 40} minH={isEmpty ? height : 0}>
            {isEmpty && <NoBadges queries={[badges, userBadges]} />}
          </View>
        }
      />
      <BadgeDetailSheet
        open={sheet.open}
        onOpenChange={(open) => setSheet(({ item }) => ({ item, open }))}
        badge={sheet.item?.badge}
        userBadge={sheet.item?.userBadge}
      />
    </>
  );
}

interface BadgeGridItemProps {
  item: BadgeItem;
  /**
   * Sets the width of the cell as a share of the row: with 4 columns each cell takes 25%, so a
   * last row with fewer badges keeps to the same columns.
   */
  columns: number;
  onPress: (item: BadgeItem) => void;
}

/**
 * Opening or closing the sheet renders the grid again, but item, columns and onPress stay the same
 * then, so memo spares the cells. The name has room for two lines even when it needs one, which
 * keeps the cells of a row equally high.
 */
const BadgeGridItem = memo(function BadgeGridItem({ item, columns, onPress }: BadgeGridItemProps) {
  const { t } = useAppTranslation();
  const { badge, userBadge, isUnlocked } = item;
  const name = t(`badges.${badge.code}.name`, { defaultValue: badge.code });
  return (
    <YStack width={`${100 / columns}%`} items="center" gap="2" px="1">
      <BadgeIcon
        name={name}
        category={badge.category}
        tier={userBadge?.currentTier ?? 0}
        isLocked={!isUnlocked}
        onPress={() => onPress(item)}
      />
      <SizableText
        size="2"
        lineHeight="16px"
        minH={32}
        maxW="100%"
        fontWeight="500"
        color={isUnlocked ? 'color' : 'textMuted'}
        text="center"
        numberOfLines={2}
      >
        {name}
      </SizableText>
    </YStack>
  );
});

function NoBadges({ queries }: { queries: (ReturnType<typeof useBadges> | ReturnType<typeof useUserBadges>)[] }) {
  const { t } = useAppTranslation();
  // A query whose refetch failed but which still has data is not missing, so only those without
  // data decide what is shown and are asked again on retry.
  const missing = queries.filter(({ data }) => !data);
  const retry = () => Promise.all(missing.map(({ refetch }) => refetch()));

  // The order matters: if one query is paused and the other has failed, waiting for the network
  // wins over the error, and both come before the spinner. Only when nothing is missing is the
  // catalogue truly empty.
  if (missing.some(({ isPaused }) => isPaused)) return <WaitingForNetwork onRetry={retry} />;
  if (missing.some(({ isError }) => isError)) return <PagedListFooter isLoading={false} isError onRetry={retry} />;
  if (missing.length > 0) return <AppSpinner size="large" color="color" p="6" />;
  return (
    <SizableText p="6" color="textMuted" text="center">
      {t('badges.empty')}
    </SizableText>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
