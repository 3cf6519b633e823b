/*
 * Checks that a wrapped handler returns nothing to its caller and that its failure reaches the
 * reporter once, whether it comes late or at once. The two tests use different operations and
 * messages, so the second isn't held back as a repeat.
 */
import { crashReporter } from '@/platform/crash-reporter';
import { handleAsyncAction } from './handleAsyncAction';

const captureException = jest.spyOn(crashReporter, 'captureException').mockReturnValue();
/**
 * A timer fires only after the pending promise callbacks have run, so the report has been made by
 * then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
beforeEach(() => captureException.mockClear());

test('returns before the handler ends and reports its failure once', async () => {
  const { promise, reject } = Promise.withResolvers<void>();
  const handler = jest.fn((_name: string) => promise);
  expect(handleAsyncAction(handler, 'login.handleLogin')('mina')).toBeUndefined();
  expect(handler).toHaveBeenCalledWith('mina');

  reject(new Error('refused'));
  await settled();
  expect(captureException).toHaveBeenCalledTimes(1);
  expect(captureException.mock.lastCall?.[1]?.tags).toEqual({ area: 'mobile', operation: 'login.handleLogin' });
});

test('reports what the handler throws before it has awaited anything', async () => {
  // Throws instead of returning a rejected promise; the wrapper calls the handler inside its
  // `try`, which catches both.
  const handler = jest.fn<Promise<void>, []>().mockImplementation(() => {
    throw new Error('at once');
  });
  handleAsyncAction(handler, 'login.prepare')();
  await settled();
  expect(captureException).toHaveBeenCalledTimes(1);
});
