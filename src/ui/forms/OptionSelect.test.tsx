/*
 * Tests the select from outside: open it by its label, press an option or go back, and look at the
 * reported value or at the registered back listeners.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { TamaguiProvider } from 'tamagui';
import { config } from '@/ui/theme/config';
import { OptionSelect } from './OptionSelect';

/**
 * Given up front, so the provider can render its children without waiting for a native
 * measurement.
 */
const metrics = { frame: { x: 0, y: 0, width: 360, height: 740 }, insets: { top: 0, right: 0, bottom: 24, left: 0 } };
const TYPES = [
  { value: 'mini', label: 'Mini album' },
  { value: 'full', label: 'Full album' },
];

async function renderSelect() {
  const onChange = jest.fn();
  await render(
    <SafeAreaProvider initialMetrics={metrics}>
      <TamaguiProvider config={config} defaultTheme="light_blue">
        <OptionSelect ariaLabel="Type" value="mini" options={TYPES} onChange={onChange} />
      </TamaguiProvider>
    </SafeAreaProvider>,
  );
  // Handed back so that a test can inspect the calls.
  return onChange;
}

test('choosing an option reports its value', async () => {
  const onChange = await renderSelect();
  await fireEvent.press(screen.getByLabelText('Type'));
  await fireEvent.press(screen.getByText('Full album'));
  // Compares the whole record of calls: one call, with the value and no further argument.
  expect(onChange.mock.calls).toEqual([['full']]);
});

test('the back button closes the options and stays on the screen', async () => {
  // Collects the listeners in place of the real handler, so the test can fire one itself and see
  // it removed.
  const listeners = new Set<Parameters<typeof BackHandler.addEventListener>[1]>();
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  });
  await renderSelect();
  // A closed select must not listen, or it would swallow a press meant for the screen.
  expect(listeners.size).toBe(0);

  await fireEvent.press(screen.getByLabelText('Type'));
  const [goBack] = listeners;
  // Returning true tells React Native that the press has been handled, so it goes no further.
  await act(async () => expect(goBack?.({} as never)).toBe(true));
  expect(listeners.size).toBe(0);
});
