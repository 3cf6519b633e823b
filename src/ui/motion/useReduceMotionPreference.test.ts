/*
 * Drives two users of the hook against a faked `AccessibilityInfo`, whose set of listeners shows
 * what is registered and lets the test play the system's part.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { useReduceMotionPreference } from './useReduceMotionPreference';

afterEach(() => jest.restoreAllMocks());

test('all who ask share one listener of the system, which goes with the last of them', async () => {
  const listeners = new Set<(isReduced: boolean) => void>();
  const listen = (_event: string, listener: (isReduced: boolean) => void) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  };
  const addEventListener: jest.SpyInstance = jest.spyOn(AccessibilityInfo, 'addEventListener');
  addEventListener.mockImplementation(listen);
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(false);

  // The shared value starts as true, so false here proves that the mocked answer has arrived.
  const first = await renderHook(useReduceMotionPreference);
  const second = await renderHook(useReduceMotionPreference);
  expect([first.result.current, second.result.current]).toEqual([false, false]);
  expect(listeners.size).toBe(1);

  // The first user's leaving must not end the subscription: the second still has to hear the
  // change.
  await first.unmount();
  await act(async () => listeners.forEach((listener) => listener(true)));
  expect(second.result.current).toBe(true);

  await second.unmount();
  expect(listeners.size).toBe(0);
});
