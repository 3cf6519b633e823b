/*
 * Builds the gallery sections for the single select and the multi-select from sample data, in
 * ordinary, disabled, loading and failing states. Two wrapper components hold the state that the
 * controlled fields need, so that the samples can react to presses. Loading, errors and pauses are
 * plain props here; no query for options runs behind them.
 */
import { useState } from 'react';
import { YStack } from 'tamagui';
import { CountryFlag } from '@/ui/country/CountryFlag';
import { getFlagUrl } from '@/ui/country/flagUrl';
import type { GallerySection } from '@/ui/gallery';
import type { SelectOption } from './multi-select/selectOption';
import { MultiSelectField, type MultiSelectFieldProps } from './MultiSelectField';
import { OptionSelect } from './OptionSelect';

const doNothing = () => {};

/**
 * The sections below slice this list by position, so its order matters: `slice(0, 3)` takes in the
 * locked second record, and `slice(4)` gives the last one alone.
 */
const MEMBERS: SelectOption[] = [
  { id: '1', name: 'Haneul', subtitle: 'Moonlit Arcade', image: getFlagUrl('KR') },
  { id: '2', name: 'Seoyun', subtitle: 'Moonlit Arcade', removalDisabled: true },
  { id: '3', name: 'A member with a remarkably long stage name', subtitle: 'Paper Lanterns' },
  { id: '4', name: 'Rin', subtitle: 'Already complete', disabled: true },
  { id: '5', name: 'Yuna' },
];

type ExampleProps = Partial<MultiSelectFieldProps> & { label: string };

/**
 * `values` only seeds the state, so a later change of that prop has no effect.
 */
function MultiSelectExample({ values: initialValues = [], options = MEMBERS, ...props }: ExampleProps) {
  const [values, setValues] = useState(initialValues);
  const [search, setSearch] = useState('');
  // Case and outer blanks do not count: " rin " finds "Rin". Chosen records stay in `values` even
  // when the search hides them from the options.
  const matches = options.filter(({ name }) => name.toLowerCase().includes(search.trim().toLowerCase()));
  // The spread stands before the state props, so a sample can replace the placeholder and
  // `isLoading`, but not the handlers or the search text.
  return (
    <MultiSelectField
      placeholder="Choose members"
      isLoading={false}
      {...props}
      values={values}
      onSelect={setValues}
      options={matches}
      searchValue={search}
      onSearchChange={setSearch}
    />
  );
}

const LANGUAGES = [
  { value: 'de', label: 'Deutsch', mark: <CountryFlag countryCode="DE" /> },
  { value: 'ko', label: '한국어', mark: <CountryFlag countryCode="KR" /> },
  { value: 'pt', label: 'Português', mark: <CountryFlag countryCode="BR" /> },
] as const;

function SelectExample({ initial, ...props }: { initial: string; ariaLabel: string; disabled?: boolean }) {
  const [value, setValue] = useState(initial);
  return (
    <OptionSelect
      {...props}
      value={value}
      options={LANGUAGES}
      onChange={setValue}
      placeholder="Choose one"
      showHandle
    />
  );
}

export const sections: GallerySection[] = [
  {
    title: 'Select',
    render: () => (
      <YStack gap="3">
        <SelectExample ariaLabel="Language" initial="de" />
        <SelectExample ariaLabel="Nothing chosen" initial="" />
        <SelectExample ariaLabel="Disabled" initial="ko" disabled />
      </YStack>
    ),
  },
  {
    title: 'Multi-select',
    // "At most one" starts with its limit reached, as one value is held against a limit of 1. Its
    // record has no lock, so it can be removed to make room for another.
    render: () => (
      <YStack gap="4">
        <MultiSelectExample label="Members" proposeAction={{ label: 'Propose a new member', onPress: doNothing }} />
        <MultiSelectExample label="With choices, more to load" values={MEMBERS.slice(0, 3)} hasNextPage />
        <MultiSelectExample label="At most one" values={MEMBERS.slice(4)} maxSelections={1} />
        <MultiSelectExample label="Read-only" values={MEMBERS.slice(0, 2)} disabled />
      </YStack>
    ),
  },
  {
    title: 'Multi-select, loading and failing',
    // The empty `options` matter: `DropdownOptions` shows its loading placeholder only without
    // options. "Reload" and "Next page" keep the members, so that the state is seen beside a
    // filled list.
    render: () => (
      <YStack gap="4">
        <MultiSelectExample label="First load" options={[]} isLoading />
        <MultiSelectExample label="Reload" isFetching />
        <MultiSelectExample label="Next page" hasNextPage isFetchingNextPage />
        <MultiSelectExample label="Failed" options={[]} isError onRetry={doNothing} />
        <MultiSelectExample label="Without a connection" options={[]} isPaused />
      </YStack>
    ),
  },
];
