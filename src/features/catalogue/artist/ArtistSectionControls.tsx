/*
 * Draws the tab bar of an artist's page, the search and sort controls of its member and album
 * sections, and the sheet in which an order is picked. None of the three keeps state of its own:
 * they show what they are handed and answer input with actions for `artistDetailReducer` or, for
 * the tabs and the field's focus, with a callback. The sort button only records which section's
 * sheet is open; each sheet compares that with its own section to decide whether it shows.
 */
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import type { Dispatch } from 'react';
import { SizableText, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { SegmentedTabs } from '@/ui/choices/SegmentedTabs';
import { Button } from '@/ui/forms/Button';
import { SearchField } from '@/ui/forms/SearchField';
import { SortSheet } from '@/ui/sheet/SortSheet';
import {
  ARTIST_SORTS,
  type ArtistDetailAction,
  type ArtistDetailState,
  type ArtistSectionId,
  type SortedSectionId,
} from './artistDetailState';

/**
 * Cards have no `search` or `sort` key, which matches `SortedSectionId` leaving them out: neither
 * the controls nor the sheet accept that section.
 */
const textKeys = {
  members: { tab: 'artist.sections.members', search: 'artist.searchMembers', sort: 'artist.sortMembers' },
  albums: { tab: 'artist.sections.albums', search: 'artist.searchAlbums', sort: 'artist.sortAlbums' },
  photocards: { tab: 'artist.sections.cards' },
} as const;

interface ArtistSectionTabsProps {
  sections: readonly { id: ArtistSectionId; count: number }[];
  activeSection: ArtistSectionId;
  onPressSection: (section: ArtistSectionId) => void;
}

/** Opaque, as the rows pass below it. */
export function ArtistSectionTabs({ sections, activeSection, onPressSection }: ArtistSectionTabsProps) {
  const { t } = useAppTranslation();
  const tabs = sections.map(({ id, count }) => ({ value: id, label: t(textKeys[id].tab), count }));
  return (
    <View px={16} py="2" bg="background">
      {tabs.length > 0 && <SegmentedTabs tabs={tabs} value={activeSection} onChange={onPressSection} />}
    </View>
  );
}

interface SectionProps {
  section: SortedSectionId;
  state: ArtistDetailState;
  dispatch: Dispatch<ArtistDetailAction>;
}

export function ArtistSectionControls({ section, state, dispatch, onFocus }: SectionProps & { onFocus: () => void }) {
  const { t } = useAppTranslation();
  const { query, sort } = state[section];
  return (
    <YStack gap="1" px={16} py="1">
      <SearchField
        value={query}
        placeholder={t(textKeys[section].search)}
        onChangeText={(text) => dispatch({ type: 'change-view', section, changes: { query: text } })}
        onFocus={onFocus}
      />
      <XStack items="center" gap="3" mr="-3">
        <SizableText flex={1} size="3" color="textMuted" numberOfLines={1}>
          {t(`artist.sort.${section}.${sort}`)}
        </SizableText>
        <Button variant="quiet" icon={ArrowUpDown} onPress={() => dispatch({ type: 'open-sort-sheet', section })}>
          {t('common.sort')}
        </Button>
      </XStack>
    </YStack>
  );
}

export function ArtistSortSheet({ section, state, dispatch }: SectionProps) {
  const { t } = useAppTranslation();
  // There is no separate closing action: `open-sort-sheet` without a section clears
  // `openSortSheet`.
  const close = () => dispatch({ type: 'open-sort-sheet', section: undefined });
  // Only a report of closing is acted on, since opening goes through the button's own dispatch.
  return (
    <SortSheet
      open={state.openSortSheet === section}
      onOpenChange={(open) => open || close()}
      label={t(textKeys[section].sort)}
      options={ARTIST_SORTS[section].map((value) => ({ value, label: t(`artist.sort.${section}.${value}`) }))}
      sort={state[section].sort}
      onSortChange={(sort) => {
        // `change-view` leaves `openSortSheet` as it is, so a second action must close the sheet.
        // Only `sort` is sent; the reducer keeps the typed query.
        dispatch({ type: 'change-view', section, changes: { sort } });
        close();
      }}
    />
  );
}
