/*
 * Drives the multi-select field through what a user sees and presses: labels, checkboxes, chips
 * and messages. A small stateful parent holds the choice and the search text, as the field keeps
 * neither, so a press travels through the callbacks and comes back as new props. Each test renders
 * that parent afresh with the props it cares about, under a network context that is offline
 * throughout.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactNode, useState } from 'react';
import { TamaguiProvider } from 'tamagui';
import { NetworkStatusContext } from '@/core/network/NetworkStatusProvider';
import { config } from '@/ui/theme/config';
import type { SelectOption } from './multi-select/selectOption';
import { MultiSelectField, type MultiSelectFieldProps } from './MultiSelectField';

/**
 * One record has a subtitle and the other has none, so the spoken names differ: "Haneul, Moonlit
 * Arcade" against plain "Rin".
 */
const HANEUL: SelectOption = { id: '1', name: 'Haneul', subtitle: 'Moonlit Arcade' };
const RIN: SelectOption = { id: '2', name: 'Rin' };

/**
 * Shared by the whole file. The retry test expects exactly one call, so a test that runs before it
 * and presses Retry would disturb the count.
 */
const refreshNetworkState = jest.fn(async () => false);
const offline = { isForeground: true, networkOnline: false, isOffline: true, refreshNetworkState };

const wrapper = ({ children }: { children: ReactNode }) => (
  <TamaguiProvider config={config} defaultTheme="light_blue">
    <NetworkStatusContext value={offline}>{children}</NetworkStatusContext>
  </TamaguiProvider>
);

/**
 * Plays the caller. The props are spread before `values` and the callbacks, so a test can set the
 * starting choice and search but can't cut the loop that writes changes back.
 */
function Field({ values: initialValues = [], searchValue = '', ...props }: Partial<MultiSelectFieldProps>) {
  const [values, setValues] = useState(initialValues);
  const [search, setSearch] = useState(searchValue);
  return (
    <MultiSelectField
      label="Members"
      placeholder="Choose members"
      options={[HANEUL, RIN]}
      isLoading={false}
      {...props}
      values={values}
      onSelect={setValues}
      searchValue={search}
      onSearchChange={setSearch}
    />
  );
}

const renderField = (props: Partial<MultiSelectFieldProps> = {}) => render(<Field {...props} />, { wrapper });
/**
 * Finds the pressable surface by its aria-label; the chips and the placeholder lie in front of it
 * as separate elements.
 */
const pressField = () => fireEvent.press(screen.getByLabelText('Members'));

test('a press opens an emptied search and the options, which toggle their records', async () => {
  await renderField({ searchValue: 'left from before' });
  await pressField();
  // The search began as "left from before", so an empty value proves that opening has cleared it
  // through the caller.
  expect(screen.getByPlaceholderText('Search...')).toHaveProp('value', '');

  await fireEvent.press(screen.getByRole('checkbox', { name: 'Rin' }));
  expect(screen.getByRole('checkbox', { name: 'Rin' })).toBeChecked();
  expect(screen.getByLabelText('Remove Rin')).toBeOnTheScreen();
  // The checkbox is looked up again without another press on the field, which also shows that the
  // dropdown stays open after a choice.
  await fireEvent.press(screen.getByRole('checkbox', { name: 'Rin' }));
  expect(screen.queryByLabelText('Remove Rin')).toBeNull();
});

test('the cross of a chip removes its record and leaves the dropdown closed', async () => {
  await renderField({ values: [HANEUL, RIN] });
  await fireEvent.press(screen.getByLabelText('Remove Haneul'));
  // With the dropdown closed, the chip is the one place where the name could stand. An open list
  // would show "Haneul" as an option too, and this check would fail.
  expect(screen.queryByText('Haneul')).toBeNull();
  expect(screen.getByText('Rin')).toBeOnTheScreen();
  expect(screen.queryByPlaceholderText('Search...')).toBeNull();
});

test('a full field says why the other options are off', async () => {
  await renderField({ values: [RIN], maxSelections: 1 });
  await pressField();
  // Name, subtitle and reason are joined into one label, so a screen reader says why the option
  // can't be pressed.
  const label = 'Haneul, Moonlit Arcade, disabled, maximum selections reached';
  expect(screen.getByRole('checkbox', { name: label })).toBeDisabled();
  // The chosen option has to stay enabled at the limit; otherwise the list would offer no way to
  // make room for another.
  expect(screen.getByRole('checkbox', { name: 'Rin' })).toBeEnabled();
});

test('a read-only field neither opens nor loses its records', async () => {
  await renderField({ values: [RIN], disabled: true });
  await pressField();
  // The cross is still rendered on a read-only field, only disabled, so the label is found and the
  // press does nothing.
  await fireEvent.press(screen.getByLabelText('Remove Rin'));
  expect(screen.queryByPlaceholderText('Search...')).toBeNull();
  expect(screen.getByText('Rin')).toBeOnTheScreen();
});

// The rows also fix which state wins when two are set: loading goes before an error, and waiting
// for the network goes before an error. The network is offline in every row, yet the waiting text
// is expected just where `isPaused` is set.
test.each<[string, Partial<MultiSelectFieldProps>, string]>([
  ['the first load, even after a failure', { isLoading: true, isError: true }, 'Loading options'],
  ['a failed load', { isError: true }, 'Could not load options.'],
  ['a load that waits for the network', { isPaused: true, isError: true }, 'Waiting for an internet connection.'],
  ['a reload', { isFetching: true }, 'Refreshing options...'],
  ['nothing to choose from', {}, 'No results'],
])('without options it shows %s', async (_name, state, text) => {
  // The state is spread last, over an empty list, because these messages stand where the options
  // would be.
  await renderField({ options: [], ...state });
  await pressField();
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('the retry of a waiting load looks at the network again', async () => {
  await renderField({ options: [], isPaused: true });
  await pressField();
  await fireEvent.press(screen.getByText('Retry'));
  expect(refreshNetworkState).toHaveBeenCalledTimes(1);
});

test('a search without a result can be turned into a proposal', async () => {
  const onPress = jest.fn();
  await renderField({ options: [], proposeAction: { label: 'Propose a member', onPress } });
  await pressField();
  // Nothing has been typed yet, so there is no name to propose.
  expect(screen.queryByText('Propose a member')).toBeNull();

  // The spaces around the text check the trimming: both the message and the callback get "New
  // Member".
  await fireEvent.changeText(screen.getByPlaceholderText('Search...'), '  New Member ');
  expect(screen.getByText('No results for "New Member"')).toBeOnTheScreen();
  await fireEvent.press(screen.getByText('Propose a member'));
  expect(onPress).toHaveBeenCalledWith('New Member');
});

test('a failed page is offered through the retry, not through more loading', async () => {
  // The two default options stay in place here: this is a later page that failed, not the first
  // one.
  await renderField({ hasNextPage: true, isFetchNextPageError: true, isError: true });
  await pressField();
  expect(screen.queryByText('Load more')).toBeNull();
  expect(screen.getByText('Could not load options.')).toBeOnTheScreen();
});
