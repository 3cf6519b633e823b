/*
 * The app's background work, the offline copy above all, begins after a random share of 30 s, which `TimingGate` draws
 * in `initializeBackground`. These fix that one draw in the pages of a browser context; all others stay random.
 */

function fixDraw({ share, isDefault }) {
  const isFixed = 'backgroundWaitShare' in globalThis;
  if (!isFixed || !isDefault) globalThis.backgroundWaitShare = share;
  if (isFixed) return;
  const draw = Math.random;
  Math.random = () => (new Error().stack.includes('initializeBackground') ? globalThis.backgroundWaitShare : draw());
}

/**
 * Its turn never comes, unless `skipBackgroundWaits` is called too.
 * @param {import('@playwright/test').BrowserContext} context
 */
export async function holdBackgroundWork(context) {
  await context.addInitScript(fixDraw, { share: 1_000_000, isDefault: true });
}

/**
 * It begins at once.
 * @param {import('@playwright/test').BrowserContext} context
 */
export async function skipBackgroundWaits(context) {
  await context.addInitScript(fixDraw, { share: 0, isDefault: false });
}
