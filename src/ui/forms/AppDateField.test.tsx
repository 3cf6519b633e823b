/*
 * Checks the date field through its labels and the props it hands to the date dialog. The dialog
 * is mocked and draws nothing, so a test presses the field, takes the dialog's latest props and
 * calls `onConfirm` or `onDismiss` itself, as a user's choice would.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { TamaguiProvider } from 'tamagui';
import { DatePickerDialog } from '@/platform/date-picker';
import { formatCalendarDate } from '@/ui/dates/calendarDate';
import { config } from '@/ui/theme/config';
import { AppDateField } from './AppDateField';

jest.mock('@/platform/date-picker', () => ({ DatePickerDialog: jest.fn(() => null) }));

const wrapper = ({ children }: { children: ReactNode }) => (
  <TamaguiProvider config={config} defaultTheme="light_blue">
    {children}
  </TamaguiProvider>
);

async function renderField(value: string, required?: boolean) {
  const onValueChange = jest.fn();
  await render(
    <AppDateField accessibilityLabel="Birthday" value={value} onValueChange={onValueChange} required={required} />,
    { wrapper },
  );
  return onValueChange;
}

/** Opens the date dialog and gives what the field asked of it. */
async function openDialog() {
  // The label also carries the shown text, as in "Birthday, Mar 5, 2024", so only its beginning is
  // matched.
  await fireEvent.press(screen.getByLabelText(/^Birthday/));
  // The last call holds the props of the newest drawing, whose callbacks belong to the field's
  // current state.
  return jest.mocked(DatePickerDialog).mock.lastCall![0];
}

test('a confirmed day is reported as a calendar date and closes the dialog', async () => {
  const onValueChange = await renderField('2024-03-05');
  expect(screen.getByText('Mar 5, 2024')).toBeOnTheScreen();

  const dialog = await openDialog();
  expect(dialog.value).toEqual(new Date(2024, 2, 5));
  expect(screen.getByLabelText(/^Birthday/)).toBeExpanded();
  // A minute before midnight shows that the local day is reported; `act` applies the closing of
  // the dialog before the next checks.
  await act(async () => dialog.onConfirm(new Date(2023, 11, 31, 23, 59)));
  expect(onValueChange.mock.calls).toEqual([['2023-12-31']]);
  expect(screen.getByLabelText(/^Birthday/)).toBeCollapsed();
});

test('a dismissed dialog reports nothing', async () => {
  const onValueChange = await renderField('2024-03-05');
  const dialog = await openDialog();
  await act(async () => dialog.onDismiss());
  expect(onValueChange).not.toHaveBeenCalled();
  expect(screen.getByLabelText(/^Birthday/)).toBeCollapsed();
});

// 30 February parses to null, which brings the placeholder and today's date, but the text itself
// is not empty, so the clear button stays.
test('a value that names no real day opens on today and can be cleared', async () => {
  const onValueChange = await renderField('2024-02-30');
  expect(screen.getByText('Choose a date')).toBeOnTheScreen();
  expect(formatCalendarDate((await openDialog()).value)).toBe(formatCalendarDate(new Date()));

  await fireEvent.press(screen.getByLabelText('Clear date'));
  expect(onValueChange.mock.calls).toEqual([['']]);
});

// The button needs both a value and an optional field, and each case takes away one of the two.
test.each([
  ['a required field', '2024-03-05', true],
  ['an empty field', '', false],
])('%s has nothing to clear', async (_name, value, required) => {
  await renderField(value, required);
  expect(screen.queryByLabelText('Clear date')).toBeNull();
});
