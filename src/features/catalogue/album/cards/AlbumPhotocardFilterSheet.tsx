/*
 * Lets the collector choose members, a version, pre-order benefits and a search text for an
 * album's cards. Each control writes to a local draft, and the controls are drawn from that draft,
 * not from the applied filters. The last button passes the draft up and closes the sheet. Closing
 * it in another way leaves the applied filters as they were, and the draft is replaced at the next
 * opening. The props that aren't about filters go on to the sheet component unchanged.
 */
import { type ReactNode, useState } from 'react';
import { Separator, SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppSwitch } from '@/ui/choices/AppSwitch';
import { Chip } from '@/ui/choices/Chip';
import { toggleId } from '@/ui/choices/toggleId';
import { Button } from '@/ui/forms/Button';
import { SearchField } from '@/ui/forms/SearchField';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { SheetTitle } from '@/ui/sheet/SheetTitleRow';
import { Heading } from '@/ui/text/Heading';
import { Note } from '@/ui/text/Note';
import {
  ALBUM_PHOTOCARD_QUERY_MAX_LENGTH,
  type AlbumFilterOption,
  type AlbumFilterOptions,
  type AlbumPhotocardFilters,
  createEmptyAlbumPhotocardFilters,
  hasActiveAlbumPhotocardFilters,
} from './filters';

interface AlbumPhotocardFilterSheetProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  filters: AlbumPhotocardFilters;
  options: AlbumFilterOptions;
  onApply: (filters: AlbumPhotocardFilters) => void;
}

/** Edits a copy of the filters. Every opening begins with what is applied; only its last button changes that. */
export function AlbumPhotocardFilterSheet({ filters, options, onApply, ...sheet }: AlbumPhotocardFilterSheetProps) {
  const { t } = useAppTranslation();
  const [draft, setDraft] = useState(filters);
  // Holds the open flag of the previous render, so that a change of it can be noticed without an
  // effect.
  const [wasOpen, setWasOpen] = useState(sheet.open);
  // State is set during render on purpose: React drops this pass and renders again at once, so the
  // sheet never shows an old draft first. Recording the new flag makes the condition false in the
  // next pass; without it the renders would go on without end. On closing, the draft stays as it
  // is, so the choices don't jump while the sheet goes away.
  if (sheet.open !== wasOpen) {
    setWasOpen(sheet.open);
    if (sheet.open) setDraft(filters);
  }

  // Merges into the newest draft, so changes to two different fields before the next render both
  // survive.
  const change = (changes: Partial<AlbumPhotocardFilters>) => setDraft((current) => ({ ...current, ...changes }));
  // Hands up the draft as typed, spaces in the query included; trimming is left to the code that
  // reads the filters.
  const apply = () => {
    onApply(draft);
    sheet.onOpenChange(false);
  };

  // Reset only empties the draft, and the list follows once the last button is pressed. That
  // button therefore stays usable with an empty draft and merely changes its words, as this is how
  // filters are cleared from within the sheet.
  return (
    <AppSheet {...sheet} label={t('common.filterBy')}>
      <YStack>
        <XStack items="center" gap="3" mr="-3">
          <SheetTitle flex={1}>{t('common.filterBy')}</SheetTitle>
          <Button variant="quiet" onPress={() => setDraft(createEmptyAlbumPhotocardFilters())}>
            {t('common.reset')}
          </Button>
        </XStack>
        <Note>{t('album.photocardFiltersSubtitle')}</Note>
      </YStack>
      <SearchField
        value={draft.query}
        onChangeText={(query) => change({ query })}
        placeholder={t('album.searchPhotocardPlaceholder')}
        maxLength={ALBUM_PHOTOCARD_QUERY_MAX_LENGTH}
      />
      <InteractiveSheetScrollView>
        <FilterSection title={t('filter.member')}>
          <FilterOptionRow
            options={options.members}
            selectedIds={draft.memberIds}
            onToggle={(id) => change({ memberIds: toggleId(draft.memberIds, id) })}
          />
        </FilterSection>
        <Separator borderColor="borderMuted" />
        <FilterSection title={t('album.version')}>
          <FilterOptionRow
            options={options.versions}
            selectedIds={[draft.versionId]}
            onToggle={(id) => change({ versionId: id === draft.versionId ? '' : id })}
          />
        </FilterSection>
        <Separator borderColor="borderMuted" />
        <FilterSection title={t('album.pobFilterTitle')}>
          <XStack items="center" gap="3">
            <SizableText flex={1}>{t('album.pobOnly')}</SizableText>
            <AppSwitch
              ariaLabel={t('album.pobOnly')}
              checked={draft.isPob}
              onCheckedChange={(isPob) => change({ isPob })}
            />
          </XStack>
        </FilterSection>
      </InteractiveSheetScrollView>
      <Button size="lg" theme="active" onPress={apply}>
        {hasActiveAlbumPhotocardFilters(draft) ? t('album.applyPhotocardFilters') : t('common.showResults')}
      </Button>
    </AppSheet>
  );
}

/**
 * The title serves twice: as the visible heading and as the name of the group for screen readers.
 */
function FilterSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <YStack role="group" aria-label={title} py="2">
      <Heading level={3} fontSize="2" color="textMuted" textTransform="uppercase" letterSpacing={1.2}>
        {title}
      </Heading>
      {children}
    </YStack>
  );
}

interface FilterOptionRowProps {
  options: readonly AlbumFilterOption[];
  selectedIds: readonly string[];
  onToggle: (id: string) => void;
}

/**
 * Serves both many choices and a single one: the caller decides in its toggle handler whether a
 * press adds to the selection or replaces it. For versions it passes a list of one id, and a press
 * on the chosen version clears it. Without options a dash stands in for the chips.
 */
function FilterOptionRow({ options, selectedIds, onToggle }: FilterOptionRowProps) {
  if (options.length === 0) return <SizableText color="textMuted">-</SizableText>;
  return (
    <XStack flexWrap="wrap" columnGap="2">
      {options.map(({ id, name, image }) => (
        <Chip key={id} label={name} picture={image} selected={selectedIds.includes(id)} onPress={() => onToggle(id)} />
      ))}
    </XStack>
  );
}
