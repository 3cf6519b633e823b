import { useRef, useState } from 'react';

interface GuardOptions {
  /** Stays busy after a success: for a form that is then on its way out. A failure always frees it. */
  once?: boolean;
}

/**
 * For what a double tap must not do twice; a mutation's `isPending` comes too late for that. While the action runs,
 * `isBusy` is true and `run` does nothing. Its promise fails as the action fails.
 */
export function useGuardedAction<Args extends unknown[]>(
  action: (...args: Args) => Promise<unknown>,
  { once = false }: GuardOptions = {},
) {
  const [isBusy, setIsBusy] = useState(false);
  // The state tells only from the next draw on.
  const isTaken = useRef(false);

  const setTaken = (taken: boolean) => {
    isTaken.current = taken;
    setIsBusy(taken);
  };

  const run = async (...args: Args): Promise<void> => {
    if (isTaken.current) return;
    setTaken(true);
    try {
      await action(...args);
    } catch (error) {
      setTaken(false);
      throw error;
    }
    if (!once) setTaken(false);
  };

  return { run, isBusy };
}
