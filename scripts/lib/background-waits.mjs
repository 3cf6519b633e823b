/**
 * The app's background work begins after a random 0 to 30 s. In the pages of this browser context every random draw is
 * a thousand times smaller, so it begins within 30 ms, by the same code. Shuffles come out the same every time.
 * @param {import('@playwright/test').BrowserContext} context
 */
export async function skipBackgroundWaits(context) {
  await context.addInitScript(() => {
    const draw = Math.random;
    Math.random = () => draw() / 1000;
  });
}
