import { captureMobileException } from './capture';

/**
 * Makes an asynchronous handler fit for a button: the callback returns at once, and a failure is reported under the
 * operation's name ("login.handleLogin") and goes no further.
 */
export function handleAsyncAction<Args extends unknown[]>(
  handler: (...args: Args) => Promise<unknown>,
  operation: string,
): (...args: Args) => void {
  const run = async (args: Args) => {
    try {
      await handler(...args);
    } catch (error) {
      captureMobileException(error, { operation });
    }
  };
  return (...args) => void run(args);
}
