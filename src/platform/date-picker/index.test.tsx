import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { render } from '@testing-library/react-native';
import { DatePickerDialog, type DatePickerDialogProps } from './index';

jest.mock('@react-native-community/datetimepicker', () => ({
  DateTimePickerAndroid: { open: jest.fn(), dismiss: jest.fn(async () => true) },
}));

const props: DatePickerDialogProps = {
  value: new Date(2024, 2, 5),
  locale: 'en',
  themeVariant: 'light',
  colors: { background: 'white', text: 'black', mutedText: 'gray', accent: 'blue', accentText: 'white' },
  label: 'Birthday',
  confirmLabel: 'Confirm',
  cancelLabel: 'Cancel',
  onConfirm: jest.fn(),
  onDismiss: jest.fn(),
};

test('the system dialog opens once, whatever its owner draws, and goes with it', async () => {
  const { rerender, unmount } = await render(<DatePickerDialog {...props} />);
  await rerender(<DatePickerDialog {...props} value={new Date()} />);
  expect(DateTimePickerAndroid.open).toHaveBeenCalledTimes(1);

  await unmount();
  expect(DateTimePickerAndroid.dismiss).toHaveBeenCalledWith('date');
});

test('a dialog that cannot open counts as dismissed', async () => {
  await render(<DatePickerDialog {...props} />);
  jest.mocked(DateTimePickerAndroid.open).mock.lastCall![0].onError?.(new Error('no activity'));
  expect(props.onDismiss).toHaveBeenCalledTimes(1);
});
