/*
 * Chooses what a catalogue page shows from the state of its query: the record, a wait for the
 * network, a skeleton or an error. Once there is a record, `children` draw the content and
 * `DetailChrome` adds the header, the report sheet and the screen tracking, none of which exist
 * before that. The order of the checks in `DetailPage` carries the logic, as several of the
 * query's flags can hold at the same time.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { Stack } from 'expo-router';
import { type ComponentType, type ReactNode, useEffect, useMemo, useState } from 'react';
import { XStack, YStack } from 'tamagui';
import { trackScreen } from '@/core/analytics/track';
import { hasStatus } from '@/core/api/ApiError';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { createDynamicScreenContext } from '@/core/navigation/screenContext';
import type { EntityReportEntityType } from '@/domain/enums/reports';
import type { CatalogueLink } from '@/domain/records/catalogue';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { EntityReportHeaderButton } from '../reports/EntityReportHeaderButton';
import { EntityReportSheet } from '../reports/EntityReportSheet';

const screenPrefixes = { album: 'Album', artist: 'Artist', member: 'Member', label: 'Label' } as const;

interface DetailChromeProps<Detail> {
  entityType: EntityReportEntityType;
  /** Stands beside the report flag. */
  HeaderAction?: ComponentType<{ record: Detail }>;
}

interface DetailPageProps<Detail> extends DetailChromeProps<Detail> {
  query: UseQueryResult<Detail>;
  errorMessage?: string;
  children: (record: Detail) => ReactNode;
}

/** The frame of an album's, artist's, member's or label's page. A record once shown stays, whatever a later read does. */
export function DetailPage<Detail extends CatalogueLink>({
  query,
  errorMessage,
  children,
  ...chrome
}: DetailPageProps<Detail>) {
  const { t } = useAppTranslation();
  const record = query.data;

  // Comes before all other checks because TanStack Query keeps `data` when a later read fails or
  // pauses.
  if (record) {
    // The key mounts everything afresh for another record, so an open report or other local state
    // isn't carried over to it.
    return (
      <YStack key={record.id} flex={1}>
        {children(record)}
        <DetailChrome record={record} {...chrome} />
      </YStack>
    );
  }
  // A first read that is paused is pending as well, so testing `isPending` first would show the
  // skeleton for as long as the network is away.
  if (query.isPaused) return <WaitingForNetwork onRetry={query.refetch} />;
  // A disabled query stays pending without fetching; `isEnabled` sends it on to the error state
  // instead of an endless skeleton.
  if (query.isPending && query.isEnabled) return <LoadingState showSkeleton />;
  // No retry is offered here, unlike for other errors: the server has answered that the record
  // isn't there.
  if (hasStatus(query.error, 404)) return <ErrorState message={t('notFound')} />;
  return <ErrorState message={errorMessage} onRetry={query.refetch} />;
}

/** What a record brings besides its content: the navigation header, the report and the screen view. */
function DetailChrome<Detail extends CatalogueLink>({
  record,
  entityType,
  HeaderAction,
}: DetailChromeProps<Detail> & { record: Detail }) {
  // Counted, so that every opening begins with an empty report. A label's outlasts closing the sheet.
  const [report, setReport] = useState({ isOpen: false, openings: 0 });

  // Runs on mount and whenever `record` is a new object. By default TanStack Query keeps the old
  // object if a new read brings equal data, so such a refresh isn't tracked again.
  useEffect(() => {
    void trackScreen(
      createDynamicScreenContext({
        entityType,
        entityId: record.id,
        entityName: record.name,
        pathname: routes[entityType](record.publicId),
        prefix: screenPrefixes[entityType],
        screenKey: `${entityType}_detail`,
      }),
    );
  }, [entityType, record]);

  // `openReport` updates from the previous state, so the options needn't depend on `report` and
  // stay the same object while the sheet opens and closes.
  const headerOptions = useMemo(() => {
    const openReport = () => setReport(({ openings }) => ({ isOpen: true, openings: openings + 1 }));
    return {
      title: record.name,
      headerRight: () => (
        <XStack>
          <EntityReportHeaderButton onPress={openReport} />
          {HeaderAction ? <HeaderAction record={record} /> : null}
        </XStack>
      ),
    };
  }, [HeaderAction, record]);

  // Opening raises `openings`, say from 0 to 1, and the new key mounts a fresh sheet. Closing
  // changes only `isOpen`, so the same sheet stays mounted. A label has no key and keeps one sheet
  // throughout.
  return (
    <>
      <Stack.Screen options={headerOptions} />
      <EntityReportSheet
        key={entityType === 'label' ? undefined : report.openings}
        entityType={entityType}
        entityId={record.id}
        open={report.isOpen}
        onOpenChange={(isOpen) => setReport((current) => ({ ...current, isOpen }))}
      />
    </>
  );
}
