/*
 * Plays the Games pages through a real browser, from the choice of a game to its result, and
 * checks what happens when the page is reloaded, goes offline or shares a game with another
 * window. The tests sign in with openGames, start with startGame and pass the solutions it returns
 * to answer, round by round. Time in the page runs on Playwright's clock, which openGames installs
 * and answer moves on, so openGames has to come first. What the page shows is compared with the
 * service's own record, read over the API, and service rules make chosen requests fail or lag.
 */
import type { Page } from '@playwright/test';
import type { GameAttempt, GamesProfile } from '@/domain/records/games';
import { expectAccessible } from './accessibility';
import { expect, prepareContext, signIn, test } from './fixtures';
import { readSolution } from './games';
import { button } from './locators';

/**
 * Used for direct API reads as well as for the paths of service rules, so both speak of the same
 * endpoints.
 */
const GAMES = '/api/gamification/games';
/**
 * How far the page's clock is moved to make a verdict go away. It is page time, so no test really
 * waits for it.
 */
const VERDICT_MS = 3000;

/**
 * The keys do double duty: they are the type Mode, and they are the text after "Play" on the start
 * button. The patterns find the card that selects the mode.
 */
const modeCards = { 'Which album?': /Match each photocard/, Chronology: /Put catalogue releases/ };
type Mode = keyof typeof modeCards;

/**
 * page.request shares its cookies with the browser context, so the answer belongs to the user who
 * is signed in on that page. The cast checks nothing at run time.
 */
const read = async <Data>(page: Page, path: string) => (await (await page.request.get(GAMES + path)).json()) as Data;
const choices = (page: Page) => page.getByRole('group', { name: /^Which album is/ }).getByRole('button');
const tiles = (page: Page) => page.getByRole('group', { name: 'Games Profile' });
const expectRound = (page: Page, round: number) => expect(page.getByText(`Round ${round}/10`)).toBeVisible();

async function openGames(page: Page, username = 'jun') {
  // Installed before the first navigation, so that timers set by the page can be moved on later
  // with fastForward.
  await page.clock.install();
  await signIn(page, username);
  await page.goto('/games');
}

async function chooseGame(page: Page, mode: Mode, scope = 'Whole catalogue', artist?: string) {
  await button(page, modeCards[mode]).click();
  await page.getByRole('radio', { name: scope }).click();
  if (artist) {
    // With one artist as the scope, the start must wait for an artist, so the button is checked
    // before the search narrows the chips to one.
    await expect(button(page, `Play ${mode}`)).toBeDisabled();
    await page.getByPlaceholder('Search artists').fill(artist);
    // The search replaces all chips, also one that is being pressed.
    await expect(page.getByRole('radiogroup', { name: scope }).getByRole('radio')).toHaveCount(1);
    await page.getByRole('radio', { name: artist }).click();
  }
}

/** Starts a game, and gives the names that answer each round rightly: the album, or the albums from the oldest on. */
async function startGame(page: Page, mode: Mode, scope?: string, artist?: string): Promise<string[][]> {
  await chooseGame(page, mode, scope, artist);
  await button(page, `Play ${mode}`).click();
  await expectRound(page, 1);
  // Read after round 1 shows, since the attempt has to exist on the service before its rounds can
  // be asked for.
  const { rounds } = await read<GameAttempt>(page, '/attempts/active');
  return Promise.all(
    rounds.map(async (round) => {
      // Chronology rounds hold their albums in items, the other mode in choices. Both have an id
      // and a label, which is what the lookup below needs to turn solution ids into visible names.
      const options = round.mode === 'chronology' ? round.items : round.choices;
      return (await readSolution(page, round.id)).map((id) => options.find((option) => option.id === id)?.label ?? id);
    }),
  );
}

async function putInOrder(page: Page, solution: string[]) {
  const readOrder = () =>
    button(page, /^Move .* up$/).evaluateAll((all) => all.map(({ ariaLabel }) => ariaLabel?.slice(5, -3)));
  // The label is cut down to the name: "Move Cider up" loses five characters in front and three
  // behind, and leaves "Cider".
  const shown = await readOrder();
  // Names that aren't on the page are dropped first, or the places after them would be one too
  // high. With C, A, B shown and A, B, C wanted, A moves up once from 1 to 0, B once from 2 to 1,
  // and C already stands at 2. The order is read again for each name, because earlier moves shift
  // the rest.
  for (const [place, name] of solution.filter((label) => shown.includes(label)).entries()) {
    // By keyboard, which needn't wait for a sliding row to come to rest.
    for (let at = (await readOrder()).indexOf(name); at > place; at--)
      await button(page, `Move ${name} up`).press('Enter');
  }
  await button(page, 'Submit order').click();
}

async function answer(page: Page, solution: string[] = [], verdict = 'Correct') {
  // Several names mean a chronology round, which is sorted and submitted; a single name is the
  // choice to press.
  await (solution.length > 1 ? putInOrder(page, solution) : button(page, solution[0] ?? '').click());
  const toast = page.getByRole('alert').filter({ hasText: verdict });
  // The toast has to show before the clock jumps, so that a timer started with the verdict is
  // already there to run out. Waiting until it has gone keeps the next answer from finding the old
  // toast.
  await expect(toast).toBeVisible();
  await page.clock.fastForward(VERDICT_MS);
  await expect(toast).toBeHidden();
}

async function leaveGame(page: Page) {
  await button(page, 'Leave game').click();
  // The page and the dialog each have a button of this name, so the second click is confined to
  // the dialog.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Leave game' }).click();
}

async function setOffline(page: Page, isOffline: boolean) {
  await page.context().setOffline(isOffline);
  // Waits until the page has noticed the change, which the button tells by being enabled online
  // and disabled offline. This needs a round on the page; the tests switch the context directly
  // where no round is left.
  await expect(button(page, 'Leave game')).toBeEnabled({ enabled: !isOffline });
}

test('a perfect game offers ever more choices, shows in the profile, and can be replayed', async ({ page }) => {
  await openGames(page);
  // The tiles are compared as one run of text: a streak of 0, a dash for no best result yet, and 0
  // badges.
  await expect(tiles(page)).toHaveText('0Streak—Best0Badges');
  const solutions = await startGame(page, 'Which album?');
  await expectAccessible(page);
  for (const [index, solution] of solutions.entries()) {
    // Rounds 1 and 2 offer three albums, rounds 3 and 4 offer four. From index 4 on the array has
    // no entry, and the fallback expects five.
    await expect(choices(page)).toHaveCount([3, 3, 4, 4][index] ?? 5);
    await answer(page, solution);
  }
  await expect(page.getByRole('img', { name: '10 out of 10' })).toBeVisible();
  await expect(button(page, 'Replay')).toBeEnabled();
  await expectAccessible(page);

  await button(page, 'Replay').click();
  await expectRound(page, 1);
  await leaveGame(page);
  // These figures come from the finished game. The replay that was left in its first round must
  // not lower the best result.
  await expect(tiles(page)).toHaveText('1Streak10/10Best3Badges');
  await expect(page.getByText('Best 10/10')).toBeVisible();
});

/**
 * The album mode with the whole catalogue is absent here, because the test above plays it.
 */
const otherGames: [Mode, string, string?][] = [
  ['Which album?', 'Saved artists'],
  ['Which album?', 'One artist', 'Foxlight'],
  ['Chronology', 'Whole catalogue'],
  ['Chronology', 'Saved artists'],
  ['Chronology', 'One artist', 'Foxlight'],
];
for (const [mode, scope, artist] of otherGames) {
  test(`"${mode}" in "${scope}" is played to its result`, async ({ page }) => {
    await openGames(page, scope === 'Saved artists' ? 'mina' : 'jun');
    for (const solution of await startGame(page, mode, scope, artist)) await answer(page, solution);
    await expect(page.getByRole('img', { name: '10 out of 10' })).toBeVisible();
    await button(page, 'Back to Games').click();
    // The game that was just played must head the list.
    await expect(page.getByRole('listitem').first()).toContainText(mode);
    await expect(page.getByRole('listitem').first()).toContainText('10/10');
  });
}

test('a game goes on after a reload, in a second window, and in one that starts another mode', async ({
  page,
  browser,
  baseURL,
}) => {
  // A page made by the browser has a context of its own, with separate cookies and storage. It
  // therefore needs prepareContext and its own sign-in, and can stand for a second device.
  const other = await browser.newPage({ baseURL });
  await prepareContext(other.context());
  await openGames(other);
  await expect(tiles(other)).toBeVisible();
  await openGames(page);
  const [first, ...next] = await startGame(page, 'Which album?');
  await answer(page, first);
  const order = await choices(page).allTextContents();

  await page.reload();
  await expectRound(page, 2);
  await expect(choices(page)).toHaveText(order);

  // This window was opened before the game began. Asking for Chronology must lead into the running
  // album game, with the same choices in the same order.
  await chooseGame(other, 'Chronology');
  await button(other, 'Play Chronology').click();
  await expect(choices(other)).toHaveText(order);

  // Leaves a stored session that claims to be playing but has no attempt in it. After the reload
  // the window must still arrive at round 2.
  const damagedKey = await other.evaluate(() => {
    const key = Object.keys(localStorage).find((name) => name.endsWith('games-session-v1'));
    if (key) localStorage.setItem(key, '{"state":{"session":{"status":"playing"}},"version":0}');
    return key;
  });
  // Had no key been found, nothing would have been damaged and the reload would prove nothing.
  expect(damagedKey).toBeDefined();
  await other.reload();
  await expectRound(other, 2);
  await expect(choices(other)).toHaveText(order);

  // The list begins with round 2, so two answers finish rounds 2 and 3, and the other window must
  // open at round 4.
  for (const solution of next.slice(0, 2)) await answer(page, solution);
  await other.reload();
  await expectRound(other, 4);
  await other.close();
});

test.describe(() => {
  test.use({ keepsBuild: true });

  test('a game outlasts a connection that comes and goes, and is counted once', async ({ page, context, service }) => {
    // Listens before the first page opens, so that pictures fetched early are counted too.
    const loaded = new Set<string>();
    page.on('requestfinished', (request) => loaded.add(request.url()));
    await openGames(page);
    const solutions = await startGame(page, 'Which album?');
    await answer(page, solutions[0]);
    // The page is reloaded offline further down, which works only if a service worker controls it
    // and the start page is in the cache.
    await expect
      .poll(() => page.evaluate(async () => !!navigator.serviceWorker.controller && !!(await caches.match('/'))))
      .toBe(true);
    await setOffline(page, true);
    await answer(page, solutions[1], 'Answer saved');
    await setOffline(page, false);
    await answer(page, solutions[2]);
    const { rounds } = await read<GameAttempt>(page, '/attempts/active');
    // Rounds from index 3 on are played offline, so their pictures must have arrived before the
    // connection is cut.
    const pictures = rounds.slice(3).flatMap((round) => (round.mode === 'guess_album' ? round.photocard.image : []));
    await expect.poll(() => pictures.filter((url) => !loaded.has(url))).toEqual([]);
    await setOffline(page, true);
    for (const solution of solutions.slice(3)) {
      // A picture that failed to load has a natural width of 0.
      await expect(page.getByAltText('Photocard to identify')).not.toHaveJSProperty('naturalWidth', 0);
      await answer(page, solution, 'Answer saved');
    }

    await page.reload();
    await expect(page.getByText('10/10 rounds complete')).toBeVisible();
    await expect(page.getByText('Saved on this device.')).toBeVisible();
    await expect(button(page, 'Back to Games')).toBeDisabled();

    // Disturbs the first completion request only. The game must still reach its result, and the
    // profile must list one attempt, not two.
    await service.rule({ path: `${GAMES}/attempts/*/complete`, drop: 'after', times: 1 });
    await context.setOffline(false);
    await expect(page.getByRole('img', { name: '10 out of 10' })).toBeVisible();
    expect((await read<GamesProfile>(page, '/profile')).recentAttempts).toHaveLength(1);
  });
});

test('a game that is left during a verdict stays gone, however slowly the service answers', async ({
  page,
  service,
}) => {
  await openGames(page);
  await startGame(page, 'Which album?');
  // Copied while the game is still running, to be served once, three seconds late, as an outdated
  // answer.
  const stale = await read<GameAttempt>(page, '/attempts/active');
  await service.rule({ path: `${GAMES}/attempts/active`, status: 200, body: stale, delayMs: 3000, times: 1 });
  await service.rule({ path: `${GAMES}/attempts/*`, method: 'DELETE', delayMs: 500 });
  await choices(page).first().click();
  // Until the verdict is there, the game can't be left.
  await expect(page.getByRole('alert').filter({ hasText: /Correct|Not this time/ })).toBeVisible();
  await leaveGame(page);
  await page.clock.fastForward(VERDICT_MS);
  await expect(page.getByText('Choose a game')).toBeVisible();

  // This waits in real time, which the page's clock doesn't shorten, so the late answer has time
  // to arrive and wrongly bring the game back.
  await page.waitForTimeout(3000);
  await expect(page.getByText('Choose a game')).toBeVisible();
});

test('a game that was ended elsewhere ends here too, from a round and from its result', async ({ page }) => {
  // Deletes the attempt over the API, so the page itself isn't told. The Origin header gives the
  // page's own origin, as a request from the page would.
  const endElsewhere = async () => {
    const { id } = await read<GameAttempt>(page, '/attempts/active');
    const answered = await page.request.delete(`${GAMES}/attempts/${id}`, {
      headers: { Origin: new URL(page.url()).origin },
    });
    expect(answered.ok()).toBe(true);
  };
  await openGames(page);
  await startGame(page, 'Chronology');
  await expectAccessible(page);
  await endElsewhere();
  await button(page, 'Submit order').click();
  await page
    .getByRole('alertdialog', { name: /already ended/ })
    .getByRole('button')
    .click();

  // The second game is ended before its first answer, but the page is offline and can't learn of
  // it. It plays through to the end, and the refusal shows once the connection is back.
  const solutions = await startGame(page, 'Which album?');
  await endElsewhere();
  await setOffline(page, true);
  for (const solution of solutions) await answer(page, solution, 'Answer saved');
  await page.context().setOffline(false);
  await expect(page.getByText('Something went wrong.')).toBeVisible();
  await button(page, 'Back to Games').click();
  await expect(page.getByText('Choose a game')).toBeVisible();
});

test('too small a scope, a failing start and no connection each have their own text', async ({
  page,
  service,
  context,
}) => {
  await openGames(page);
  // Set before the scope is chosen, so that the list of artists fails. No artist is passed to
  // chooseGame, which then stops at the scope.
  await service.rule({ path: '/api/artists', status: 400 });
  await chooseGame(page, 'Chronology', 'One artist');
  await expect(page.getByText('Something went wrong.')).toBeVisible();
  await service.clearRules();
  await button(page, 'Retry').click();
  await page.getByRole('radio', { name: 'Iden' }).click();
  await button(page, 'Play Chronology').click();
  await expect(page.getByText('This scope does not have enough eligible content')).toBeVisible();

  await service.rule({ path: `${GAMES}/attempts`, status: 500 });
  await button(page, 'Play Chronology').click();
  await expect(page.getByText('Could not start the game.')).toBeVisible();

  // No game is running, so the setOffline helper, which looks for the Leave game button, can't be
  // used.
  await context.setOffline(true);
  await expect(page.getByRole('dialog').getByText('You are offline.')).toBeVisible();
  await expect(button(page, 'Play Chronology')).toBeDisabled();
});
