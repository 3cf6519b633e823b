/*
 * Runs the tour on fake timers and checks its pace and its ending. openTour settles the
 * accessibility answers, renders the tour inside its providers and hands back the onFinish mock.
 * After that, wait moves the clock, and the tests look at which title is on the screen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { TamaguiProvider } from 'tamagui';
import { trackCustomEvent } from '@/core/analytics/track';
import { NetworkStatusContext } from '@/core/network/NetworkStatusProvider';
import { config } from '@/ui/theme/config';
import { discoveryStore } from '../discoveryStore';
import { DiscoveryStories } from './DiscoveryStories';

jest.mock('@/core/analytics/track');
// The fake clock also drives Date.now, with which the tour counts the time a scene has spent.
jest.useFakeTimers();

const metrics = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 24, right: 0, bottom: 0, left: 0 },
};

/**
 * The tour runs by itself only in the foreground, so isForeground has to be true for the timing
 * test.
 */
const inForeground = {
  isForeground: true,
  networkOnline: true,
  isOffline: false,
  refreshNetworkState: async () => true,
};

async function openTour(isReadAloud: boolean) {
  // Mocked before rendering, because the tour asks for the screen reader state as soon as it
  // mounts.
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(false);
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(isReadAloud);
  const onFinish = jest.fn();
  await render(
    <SafeAreaProvider initialMetrics={metrics}>
      <TamaguiProvider config={config} defaultTheme="light_blue">
        <NetworkStatusContext value={inForeground}>
          <DiscoveryStories source="settings" onFinish={onFinish} />
        </NetworkStatusContext>
      </TamaguiProvider>
    </SafeAreaProvider>,
  );
  return onFinish;
}

/**
 * The async act lets state updates set off by a timer reach the screen before the next check.
 */
const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

test('a held scene goes on from where it stood', async () => {
  await openTour(false);
  expect(discoveryStore.getState().displayed).toBe(true);
  await wait(5000);
  await fireEvent.press(screen.getByLabelText('Pause'));
  await wait(60_000);
  await fireEvent.press(screen.getByLabelText('Play'));
  // 5000 ms before the pause and 2900 after it make 7900, just short of the first scene's 8000;
  // the next 200 go past it. The 60 seconds on pause don't count.
  await wait(2900);
  expect(screen.getByText('Find your photocards')).toBeOnTheScreen();
  await wait(200);
  expect(screen.getByText('Track your collection')).toBeOnTheScreen();
});

test('with a screen reader every scene waits, and the tour ends once', async () => {
  const onFinish = await openTour(true);
  expect(screen.queryByLabelText('Pause')).toBeNull();
  await wait(60_000);
  expect(screen.getByText('Find your photocards')).toBeOnTheScreen();

  // Both presses go to the same element, and the second must not call onFinish again.
  const skip = screen.getByText('Skip');
  await fireEvent.press(skip);
  await fireEvent.press(skip);
  expect(onFinish).toHaveBeenCalledTimes(1);
  expect(trackCustomEvent).toHaveBeenLastCalledWith('discovery_finished', {
    source: 'settings',
    outcome: 'skipped',
    scene: 1,
  });
});
