/**
 * Sets the order, length and translation keys of the tour's scenes; the bars, the timer and the
 * tour screen read this one list.
 */
interface Scene {
  durationMs: number;
  titleKey: string;
  textKey: string;
}

/** The tour, in order. */
export const scenes: readonly [Scene, ...Scene[]] = [
  { durationMs: 8000, titleKey: 'discovery.scenes.0.title', textKey: 'discovery.scenes.0.body' },
  { durationMs: 10_000, titleKey: 'discovery.scenes.1.title', textKey: 'discovery.scenes.1.body' },
  { durationMs: 9000, titleKey: 'discovery.scenes.2.title', textKey: 'discovery.scenes.2.body' },
  { durationMs: 12_000, titleKey: 'discovery.scenes.3.title', textKey: 'discovery.scenes.3.body' },
];

/**
 * An index, not a count: 3 for the four scenes above.
 */
export const LAST_SCENE = scenes.length - 1;
