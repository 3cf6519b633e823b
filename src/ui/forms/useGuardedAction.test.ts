/*
 * Drives the hook through a double tap, the end of the action and one more tap. A promise settled
 * by hand keeps the action running, so the busy state can be checked in between.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useGuardedAction } from './useGuardedAction';

test.each([
  { outcome: 'success', once: false, isFreed: true },
  { outcome: 'success', once: true, isFreed: false },
  { outcome: 'failure', once: true, isFreed: true },
])('two taps within one draw run once; a $outcome with once: $once frees it: $isFreed', async (each) => {
  const { promise, resolve, reject } = Promise.withResolvers<void>();
  const action = jest.fn(() => promise);
  const onFailure = jest.fn();
  const { result } = await renderHook(() => useGuardedAction(action, { once: each.once }));
  const tap = () => void result.current.run().catch(onFailure);

  // Both taps use the `run` of the same draw, where `isBusy` is still false; the ref is what stops
  // the second.
  await act(async () => {
    tap();
    tap();
  });
  expect(action).toHaveBeenCalledTimes(1);
  expect(result.current.isBusy).toBe(true);

  await act(async () => (each.outcome === 'success' ? resolve() : reject(new Error('Refused'))));
  expect(onFailure).toHaveBeenCalledTimes(each.outcome === 'failure' ? 1 : 0);
  expect(result.current.isBusy).toBe(!each.isFreed);

  await act(async () => tap());
  expect(action).toHaveBeenCalledTimes(each.isFreed ? 2 : 1);
});
