/*
 * Checks toasts from the hook's actions through to the text that the real host draws. Each test
 * obtains the actions from renderToasts, calls them inside act and looks at the screen. Fake
 * timers are installed before each test, so toasts disappear only as far as a test moves the
 * clock.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { TamaguiProvider } from 'tamagui';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionUser } from '@/core/session/types';
import { ToastHost } from '@/platform/toast';
import { config } from '@/ui/theme/config';
import { useToast } from './useToast';

const metrics = { frame: { x: 0, y: 0, width: 360, height: 740 }, insets: { top: 0, right: 0, bottom: 24, left: 0 } };

/**
 * Hook and host are mounted as two separate trees, so a toast has to travel through the platform
 * module and not through a React context.
 */
async function renderToasts() {
  const { result } = await renderHook(useToast);
  await render(
    <SafeAreaProvider initialMetrics={metrics}>
      <TamaguiProvider config={config} defaultTheme="light_blue">
        <ToastHost />
      </TamaguiProvider>
    </SafeAreaProvider>,
  );
  // These are the actions of the first render, with the user id of that moment bound into them.
  return result.current;
}

const signIn = (id: string) => act(() => useAuthStore.setState({ user: { id } as SessionUser }));

/**
 * The async variant lets promises settle between timers, and act applies the renders that follow.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a toast shows and reads out its title and its message, and goes', async () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');
  const { toast } = await renderToasts();
  await act(() => toast({ title: 'Error', message: 'The card could not be added.', preset: 'error' }));
  await act(() => toast({ title: 'Saved' }));
  expect(screen.getByText('The card could not be added.')).toBeOnTheScreen();
  expect(announce).toHaveBeenCalledWith('Error. The card could not be added.');

  // Both toasts were sent with the default of 2 seconds, yet the error outlasts it: still there at
  // 2100 ms, gone by 4100 ms.
  await pass(2100);
  expect(screen.queryByText('Saved')).toBeNull();
  expect(screen.getByText('Error')).toBeOnTheScreen();
  await pass(2000);
  expect(screen.queryByText('Error')).toBeNull();
});

test('a tap closes one toast, and the rest go together', async () => {
  const { toast, alert, dismissAll } = await renderToasts();
  await act(() => toast({ title: 'Saved' }));
  await act(() => alert({ title: 'Keep the app open' }));
  await fireEvent.press(screen.getByText('Saved'));
  expect(screen.queryByText('Saved')).toBeNull();
  expect(screen.getByText('Keep the app open')).toBeOnTheScreen();

  await act(() => dismissAll());
  expect(screen.queryByText('Keep the app open')).toBeNull();
});

test('what comes too late for one collector is not told to the next', async () => {
  await signIn('mina');
  const { toast } = await renderToasts();
  await act(() => toast({ title: 'Your binder is saved' }));
  expect(screen.getByText('Your binder is saved')).toBeOnTheScreen();
  // `toast` still carries 'mina' while the store now says 'jun', so the next call returns before
  // it shows anything.
  await signIn('jun');
  await act(() => toast({ title: 'Your goal is saved' }));
  expect(screen.queryByText('Your goal is saved')).toBeNull();
});
