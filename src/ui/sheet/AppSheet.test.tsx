/*
 * Tests how sheets close on Back, alone, nested and over an editor, and when their scroll view
 * claims a touch. `Opener` supplies sheets with real state, `show` the providers they need, and a
 * mocked `BackHandler` collects listeners in a set that `goBack` then calls.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { type ReactNode, useState } from 'react';
import { BackHandler } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { TamaguiProvider } from 'tamagui';
import { Button } from '@/ui/forms/Button';
import { config } from '@/ui/theme/config';
import { AppSheet } from './AppSheet';
import { InteractiveSheetScrollView } from './InteractiveSheetScrollView';
import { useCloseEditorOnBack } from './useCloseOnBack';

/**
 * Given up front because the provider draws no children until it knows its insets, and no native
 * side measures them here.
 */
const metrics = { frame: { x: 0, y: 0, width: 360, height: 740 }, insets: { top: 0, right: 0, bottom: 24, left: 0 } };

function Opener({ label, children }: { label: string; children?: ReactNode }) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button onPress={() => setOpen(true)}>{`Open ${label}`}</Button>
      <AppSheet open={open} onOpenChange={setOpen} label={label}>
        {children}
      </AppSheet>
    </>
  );
}

const show = (children: ReactNode) =>
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <TamaguiProvider config={config} defaultTheme="light_blue">
        {children}
      </TamaguiProvider>
    </SafeAreaProvider>,
  );

const listeners = new Set<Parameters<typeof BackHandler.addEventListener>[1]>();
jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_event, listener) => {
  listeners.add(listener);
  return { remove: () => listeners.delete(listener) };
});
/**
 * Asks the newest listener first and stops at the first that returns true, as the platform does.
 * The set keeps the order of registration.
 */
const goBack = () => act(async () => void [...listeners].findLast((listener) => listener({} as never)));

test('the back button closes one sheet after the other, and their content goes with them', async () => {
  await show(
    <Opener label="Filters">
      <Opener label="Sort" />
    </Opener>,
  );
  expect(screen.queryByText('Open Sort')).toBeNull();

  await fireEvent.press(screen.getByText('Open Filters'));
  await fireEvent.press(screen.getByText('Open Sort'));
  expect(screen.getByLabelText('Sort')).toBeOnTheScreen();

  await goBack();
  expect(screen.queryByLabelText('Sort')).toBeNull();
  expect(screen.getByLabelText('Filters')).toBeVisible();

  await goBack();
  expect(screen.queryByText('Open Sort')).toBeNull();
  // Both sheets have removed their listeners; one left behind would go on catching Back.
  expect(listeners.size).toBe(0);
});

test('a sheet closes before the editor below it, whichever began last', async () => {
  const leave = jest.fn();
  const editor = await renderHook(({ isActive }: { isActive: boolean }) => useCloseEditorOnBack(isActive, leave), {
    initialProps: { isActive: false },
  });
  await show(<Opener label="Cards" />);
  await fireEvent.press(screen.getByText('Open Cards'));
  // The editor becomes active after the sheet has opened, so order of activation alone would let
  // it take Back first.
  await editor.rerender({ isActive: true });

  await goBack();
  expect(screen.queryByLabelText('Cards')).toBeNull();
  expect(leave).not.toHaveBeenCalled();
  await goBack();
  expect(leave).toHaveBeenCalledTimes(1);
});

const touchAt = (pageY: number) => ({ nativeEvent: { pageY } });

test('the scroll view leaves a wobbling finger to its rows', async () => {
  const onTouchStart = jest.fn();
  await show(
    <Opener label="Report">
      <InteractiveSheetScrollView testID="reasons" onTouchStart={onTouchStart} />
    </Opener>,
  );
  await fireEvent.press(screen.getByText('Open Report'));
  const { props } = screen.getByTestId('reasons');

  // Sets the start of the touch to 100, so it has to come before the moves below.
  props.onTouchStartCapture(touchAt(100));
  expect(onTouchStart).toHaveBeenCalledTimes(1);
  // The threshold is 10 and must be exceeded: 90 and 110 lie exactly 10 away and stay with the
  // row, 89.5 and 110.5 lie 10.5 away and go to the scroll view.
  expect([90, 110, 89.5, 110.5].map((y) => props.onMoveShouldSetResponder(touchAt(y)))).toEqual([
    false,
    false,
    true,
    true,
  ]);
});
