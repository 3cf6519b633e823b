import type { QuantitiesByVersion } from './quantities';

const PAUSE_MS = 300;

interface QuantitySaverOptions {
  save: (versionKey: string, quantity: number) => Promise<unknown>;
  /** The last number chosen for this version was not saved, and no newer one waits. */
  onRefused: (versionKey: string) => void;
}

/** Saves quantities once the tapping has paused: one request at a time for each version, always its latest number. */
export function createQuantitySaver({ save, onRefused }: QuantitySaverOptions) {
  const pending = new Map<string, number>();
  const timers = new Map<string, ReturnType<typeof setTimeout>>();
  const inFlight = new Set<string>();

  async function send(key: string): Promise<void> {
    clearTimeout(timers.get(key));
    timers.delete(key);
    const quantity = pending.get(key);
    if (quantity === undefined || inFlight.has(key)) return;

    inFlight.add(key);
    const isSaved = await save(key, quantity).then(
      () => true,
      () => false,
    );
    inFlight.delete(key);

    if (pending.get(key) !== quantity) return send(key);
    pending.delete(key);
    if (!isSaved) onRefused(key);
  }

  return {
    change(key: string, quantity: number) {
      pending.set(key, quantity);
      clearTimeout(timers.get(key));
      timers.set(
        key,
        setTimeout(() => void send(key), PAUSE_MS),
      );
    },
    /** Sends what still waits for its pause to end. */
    flush() {
      for (const key of timers.keys()) void send(key);
    },
    /** The numbers that the service has not confirmed yet. */
    getPending: (): QuantitiesByVersion => Object.fromEntries(pending),
  };
}
