/*
 * Loads the label named in the route and shows it as a scrolling list: hero, artist count and sort
 * chips in the header, then rows of artists. `DetailPage` takes the query and hands the loaded
 * label to `LabelContent`, which owns the chosen sort and derives the rows from label, sort and
 * column count. Sorting happens on the device, so a chip causes no request. Sort changes,
 * refreshes and layout changes are also recorded for crash reports.
 */
import { useFocusEffect, useLocalSearchParams } from 'expo-router';
import Users from 'lucide-react-native/icons/users';
import { useCallback, useMemo, useRef, useState } from 'react';
import { SizableText, XStack, YStack } from 'tamagui';
import { installNativeListContext, recordNativeListAction } from '@/core/errors/listContext';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { LabelDetail } from '@/domain/records/catalogue';
import { Chip } from '@/ui/choices/Chip';
import { getAdaptiveGridColumns } from '@/ui/layout/gridColumns';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { Heading } from '@/ui/text/Heading';
import { DetailHero } from '../detail/DetailHero';
import { DetailList } from '../detail/DetailList';
import { DetailPage } from '../detail/DetailPage';
import { EmptyRow } from '../detail/EmptyRow';
import { HeadlineFact } from '../detail/HeadlineFact';
import { LabelArtistRow } from './LabelArtistRow';
import { useLabel } from './queries';
import { buildLabelArtistRows, type LabelSort } from './rows';

const SCREEN = 'label_detail';
const GRID = { minColumns: 3, maxColumns: 6, minColumnWidth: 180 };

/**
 * The chips appear in this order. `as const` keeps each value a literal; as plain strings they
 * would not fit `LabelSort`.
 */
const sorts = [
  { value: 'alphabetical', labelKey: 'sort.alphabetical' },
  { value: 'debut', labelKey: 'sort.debut-date' },
] as const;

/** A record label with its artists. */
export function LabelDetailPage() {
  // The empty default keeps `useLabel` disabled, so a route without an id sends no request.
  const { publicId = '' } = useLocalSearchParams<{ publicId?: string }>();
  const query = useLabel(publicId);
  return (
    <DetailPage entityType="label" query={query}>
      {(label) => <LabelContent label={label} refetch={query.refetch} />}
    </DetailPage>
  );
}

function LabelContent({ label, refetch }: { label: LabelDetail; refetch: () => Promise<unknown> }) {
  const { t } = useAppTranslation();
  const [sort, setSort] = useState<LabelSort>('alphabetical');
  const columns = getAdaptiveGridColumns(useScreenSize().width, GRID);
  // Rows depend on the column count because each holds one line of the grid: four artists in three
  // columns make two rows. A rotation that changes the count therefore cuts them anew.
  const rows = useMemo(() => buildLabelArtistRows(label.artists, sort, columns), [label.artists, sort, columns]);
  // This counts rows, not artists: the four artists above are reported as 2 items.
  useCrashReportContext(columns, rows.length);

  const changeSort = (chosen: LabelSort) => {
    // A press on the chip already chosen is not recorded, and setting the same value changes
    // nothing.
    if (chosen !== sort) recordNativeListAction(SCREEN, 'sort_changed');
    setSort(chosen);
  };

  const refresh = () => {
    recordNativeListAction(SCREEN, 'refresh');
    // The promise is passed on, so that the list can tell when the refresh has ended.
    return refetch();
  };

  return (
    <DetailList
      header={<LabelOverview label={label} sort={sort} onSortChange={changeSort} />}
      rows={rows}
      renderRow={(row) =>
        row.type === 'empty' ? (
          <EmptyRow text={t('artistSelection.noArtistsFound')} />
        ) : (
          <LabelArtistRow artists={row.artists} columns={columns} />
        )
      }
      onRefresh={refresh}
    />
  );
}

interface LabelOverviewProps {
  label: LabelDetail;
  sort: LabelSort;
  onSortChange: (sort: LabelSort) => void;
}

function LabelOverview({ label, sort, onSortChange }: LabelOverviewProps) {
  const { t } = useAppTranslation();
  // The artists may be absent from the record, which counts as none.
  const count = label.artists?.length ?? 0;
  return (
    <>
      <DetailHero record={label} look="portrait">
        <SizableText size="2" fontWeight="700" color="white" textTransform="uppercase" letterSpacing={1.2}>
          {t('label.title')}
        </SizableText>
      </DetailHero>
      <YStack gap="4" p={16} pb="3">
        <HeadlineFact icon={Users} value={t('label.artistsCount', { count })} label={t('member.affiliations')} />
        <YStack gap="1">
          <Heading level={2}>{t('member.affiliations')}</Heading>
          <XStack role="radiogroup" aria-label={t('common.sortBy')} flexWrap="wrap" columnGap="2">
            {sorts.map(({ value, labelKey }) => (
              <Chip
                key={value}
                role="radio"
                label={t(labelKey)}
                selected={value === sort}
                onPress={() => onSortChange(value)}
              />
            ))}
          </XStack>
        </YStack>
      </YStack>
    </>
  );
}

/** Tells the crash reporter about the grid while the page has the focus. */
function useCrashReportContext(columnCount: number, itemCount: number) {
  // Starts at the current count, so the first focus records no layout change.
  const lastColumnCount = useRef(columnCount);
  // The effect runs on focus, and again when either count changes while the page is in focus. Each
  // time the old context is removed before the new one is installed, and losing the focus removes
  // it too.
  useFocusEffect(
    useCallback(() => {
      const context = { screen: SCREEN, listType: 'LegendList', layout: 'grid', itemCount, columnCount };
      const remove = installNativeListContext(context);
      // Going from 3 to 4 columns installs the context with 4, records the change once and stores
      // 4. A change that happens out of focus is recorded at the next focus, since the ref still
      // holds the old count.
      if (lastColumnCount.current !== columnCount) recordNativeListAction(SCREEN, 'layout_changed');
      lastColumnCount.current = columnCount;
      return remove;
    }, [columnCount, itemCount]),
  );
}
