/*
 * Puts the form of a goal around a grid of photocards to choose from. A press on a card adds it
 * through `useGoalForm`, which feeds the chosen ones back to the strip above and to the marks in
 * the grid; the strip takes them out again. The search text is separate from the form: once it has
 * settled, it decides which cards the grid lists. The same editor serves a new goal and an
 * existing one, told apart by the `id`.
 */
import { useIsFocused } from 'expo-router';
import { useMemo, useState } from 'react';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { PhotocardGrid } from '@/features/photocards/grid/PhotocardGrid';
import { flattenPhotocardSlots } from '@/features/photocards/lists/slots';
import { usePhotocardsByContext } from '@/features/photocards/lists/usePhotocardsByContext';
import { AppInput } from '@/ui/forms/AppInput';
import { SearchField } from '@/ui/forms/SearchField';
import { useCloseEditorOnBack } from '@/ui/sheet/useCloseOnBack';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';
import { GoalCardsFailure } from '../GoalCardsFailure';
import { GoalFormActions } from '../GoalFormActions';
import { GoalNote } from '../GoalNote';
import { GoalSelection } from './GoalSelection';
import { type GoalFormOptions, useGoalForm } from './useGoalForm';

const MAX_NAME_LENGTH = 100;
const MIN_QUERY_LENGTH = 2;
const DEBOUNCE_MS = 400;
const PAGE_SIZE = 20;

type GoalEditorProps = GoalFormOptions & { onCancel: () => void };

/**
 * No `id` is given, so the form is checked and sent as a new goal.
 */
export const GoalCreation = (props: Pick<GoalEditorProps, 'onDone' | 'onCancel'>) => (
  <GoalEditor initial={{ name: '', cards: [] }} {...props} />
);

/** A goal's name, and its cards as chosen from the newest of the catalogue or from a search. */
export function GoalEditor({ onCancel, ...options }: GoalEditorProps) {
  const { t } = useAppTranslation();
  const form = useGoalForm(options);
  // Off during a save and while another screen is in front, so that a Back meant for that screen
  // doesn't close the form.
  useCloseEditorOnBack(useIsFocused() && !form.isSaving, onCancel);

  const [searchText, setSearchText] = useState('');
  // Trimmed first, so that a space at the end starts no new search.
  const query = useDebouncedValue(searchText.trim(), DEBOUNCE_MS);
  // Judged by the settled text, so that the heading changes together with what is asked for. A
  // single letter and a space count as one, and leave the recent cards.
  const isSearching = query.length >= MIN_QUERY_LENGTH;
  const catalogue = usePhotocardsByContext({
    context: isSearching ? { type: 'search', query } : { type: 'home', sort: 'recent' },
    pageSize: PAGE_SIZE,
  });
  const { data } = catalogue;
  const photocards = useMemo(() => flattenPhotocardSlots(data?.pages).map(({ photocard }) => photocard), [data]);

  // An element, not a component: one defined in here would be a new type on each render, and the
  // name field would be mounted again with every letter.
  const header = (
    <YStack pt="4" gap="1">
      <AppInput
        mx={16}
        aria-label={t('goals.name')}
        placeholder={t('goals.name')}
        maxLength={MAX_NAME_LENGTH}
        disabled={form.isSaving}
        value={form.name}
        onChangeText={form.rename}
      />
      <GoalSelection cards={form.cards} onRemove={form.remove} />
      <YStack px={16} gap="1">
        <SearchField placeholder={t('goals.search')} value={searchText} onChangeText={setSearchText} />
        <SectionHeader level={3} title={t(isSearching ? 'goals.searchResults' : 'goals.recentCards')} />
      </YStack>
    </YStack>
  );

  // The empty note waits for `data` without an error, so that neither the first load nor a failure
  // is taken for a lack of results.
  return (
    <YStack flex={1}>
      <PhotocardGrid
        data={photocards}
        loadingState={catalogue}
        onEndReached={() => void catalogue.fetchNextPage()}
        onPressItem={form.add}
        selectedPhotocardIds={form.selectedIds}
        showStatusBadges={false}
        ListHeaderComponent={header}
        ListEmptyComponent={
          data && !catalogue.isError ? (
            <GoalNote px={16}>{t(isSearching ? 'goals.noSearchResults' : 'goals.noRecentCards')}</GoalNote>
          ) : null
        }
        ListFooterComponent={<GoalCardsFailure list={catalogue} />}
      />
      <GoalFormActions
        confirmText={t(form.isSaving ? 'saving' : 'save')}
        canConfirm={form.isValid}
        isBusy={form.isSaving}
        errorText={form.isError ? t('goals.saveError') : undefined}
        onConfirm={form.save}
        onCancel={onCancel}
      />
    </YStack>
  );
}
