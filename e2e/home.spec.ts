/*
 * Tests the home page as a list of modules that load, fail and refresh independently of each
 * other. openHome signs in and waits for the page, scrollTo brings rows into being by turning the
 * wheel, and watchRequests records what is asked of the service. Rows further down may not exist
 * until they are scrolled to, so most checks scroll first. The later tests start from a freshly
 * registered account and follow the invitation that it is shown.
 */
import type { Locator, Page } from '@playwright/test';
import { expectAccessible } from './accessibility';
import { createBinder } from './binders';
import { expect, signIn, test } from './fixtures';

/**
 * The text that a failed module shows. Its absence after Retry is checked as well.
 */
const FAILED = 'Failed to load content. Please try again.';

const section = (page: Page, name: string) => page.getByRole('region', { name });
/**
 * Searches the whole page or a single section. Taking the first match lets a pattern fit many
 * rows, such as every artist line.
 */
const button = (within: Page | Locator, name: string | RegExp) => within.getByRole('button', { name }).first();
const invitation = (page: Page) => page.getByRole('heading', { name: 'Find your photocards' });
const artistLine = (page: Page) => button(page, /, \d+ photocards$/);

/** As many turns of the wheel lead from one end of the list to the other. */
const TURNS_PER_SWEEP = 20;

/** Turns the wheel until the list has drawn `target`; back again too, since a row may be passed while it still loads. */
async function scrollTo(page: Page, target: Locator, step = 300) {
  // The wheel acts on what lies under the pointer, so the pointer is placed over the page first.
  await page.mouse.move(6, 400);
  let turns = 0;
  await expect(async () => {
    // Turns 0 to 19 go in the direction of step, 20 to 39 go back, and from 40 on it starts over.
    // A negative step makes the search begin upwards.
    const isOnWayBack = Math.floor(turns++ / TURNS_PER_SWEEP) % 2 === 1;
    if (!(await target.isVisible())) await page.mouse.wheel(0, isOnWayBack ? -step : step);
    // The short wait gives new rows time to be drawn and sets the pace, since the retries
    // themselves have no pause between them.
    await expect(target).toBeVisible({ timeout: 300 });
  }).toPass({ intervals: [0] });
  // Visible in Playwright's sense doesn't mean inside the window, so the row is also brought into
  // view.
  await target.scrollIntoViewIfNeeded();
}

/** The requests to the service from now on, each as path and query. */
function watchRequests(page: Page) {
  // The list keeps growing after the function returns, and each call of the returned filter sees
  // its latest state. It has to be set up before the page opens to include the first requests.
  const sent: string[] = [];
  page.on('request', (request) => sent.push(request.url().split('/api/')[1] ?? ''));
  return (prefix: string) => sent.filter((path) => path.startsWith(prefix));
}

async function openHome(page: Page, username = 'mina') {
  await signIn(page, username);
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'For You' })).toBeVisible();
}

test('every card of the home page leads to its page', async ({ page, context }) => {
  test.slow();
  await openHome(page);
  // Locators are looked up anew at each use, so they remain valid although the page is left and
  // entered again between cards.
  const cards: [Locator, RegExp][] = [
    [button(section(page, 'Birthdays'), /, \d+ years old$/), /\/members\/\w+$/],
    [button(section(page, 'Upcoming releases'), /Thaw/), /\/albums\/snowglobe-thaw$/],
    [button(section(page, 'Promotions'), /Ends in 12 days.*Artist.*AURORA TAXI/), /\/artists\/aurora-taxi$/],
    [button(section(page, 'Promotions'), /Cider/), /\/albums\/halo-orchard-cider$/],
    [button(section(page, 'Activity'), /followed you/), /\/profiles\/[\w-]+$/],
    [
      section(page, 'Activity')
        .getByText(/^Jun\s*$/)
        .first(),
      /\/photocards\/[\w-]+$/,
    ],
    [button(section(page, 'Recent additions'), 'See all'), /\/recent-additions$/],
    [button(section(page, 'Recent additions'), 'Photocard added on'), /\/photocards\/[\w-]+\?context=.*recent/],
    [artistLine(page), /\/artists\/[\w-]+$/],
    [button(page, 'Cover of album'), /\/albums\/[\w-]+$/],
  ];
  for (const [card, address] of cards) {
    await scrollTo(page, card);
    await card.click();
    await expect(page).toHaveURL(address);
    await page.goBack();
    await expect(page).toHaveURL('/');
  }
  await expectAccessible(page);

  // Answers the outside addresses locally. The route is set on the context because the links open
  // new pages, which a route on this page wouldn't cover.
  await context.route('https://*.test/**', (route) => route.fulfill({ body: 'Elsewhere' }));
  // The loop has ended far down the list, so this search starts upwards.
  await scrollTo(page, button(section(page, 'Promotions'), /Cider/), -300);
  for (const [link, address] of [
    [button(page, /Get tickets/), 'https://lantern-hall.test/foxlight'],
    [page.getByRole('link', { name: 'Discord' }), 'https://vellumtrove.test/follow/discord'],
  ] as const) {
    // Waiting for the new page begins together with the click, so that its opening can't be
    // missed.
    const [opened] = await Promise.all([context.waitForEvent('page'), link.click()]);
    await expect(opened).toHaveURL(address);
    await opened.close();
  }
});

test('activity and artists load when they are scrolled to, and a refresh reads them again', async ({ page }) => {
  const requests = watchRequests(page);
  await openHome(page);
  await expect(button(page, /Thaw/)).toBeVisible();
  // Once the network is quiet, neither feed may have been asked for, since nothing has been
  // scrolled yet.
  await page.waitForLoadState('networkidle');
  expect([...requests('activities/feed'), ...requests('feed/stans')]).toEqual([]);

  await scrollTo(page, button(page, /followed you/));
  await expect(section(page, 'Activity').getByTestId('activity')).toHaveCount(5);
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    // The whole list is compared: two pages of four, in order, without a repeat or a third page.
    expect(requests('feed/stans')).toEqual(['feed/stans?page=0&pageSize=4', 'feed/stans?page=1&pageSize=4']);
  }).toPass({ intervals: [200] });

  await page.getByRole('button', { name: 'Refresh' }).press('Enter');
  // These rows may have left the list while it stood at its end.
  await scrollTo(page, button(page, /Thaw/), -300);
  await scrollTo(page, button(page, /followed you/));
  // Two requests each: one from opening the page and one from the refresh. For the stans feed just
  // the first page is counted, because further pages depend on scrolling.
  for (const path of ['promotions', 'albums/upcoming', 'members/birthdays', 'activities/feed', 'feed/stans?page=0']) {
    await expect.poll(() => requests(path).length, path).toBe(2);
  }
});

test('the library shows after an hour what was changed on another device', async ({ page }) => {
  await page.clock.install();
  await openHome(page, 'linus');
  const openTab = (name: string) => page.getByRole('tab', { name, exact: true }).click();
  await openTab('Library');
  // The library has to be read once before the change, or there would be no older state to be
  // replaced.
  await expect(page.getByText('Desk binder')).toBeVisible();
  await openTab('Home');
  await createBinder(page, { name: 'Shelf binder' });
  // An hour passes on the page's clock, not in the test's own time.
  await page.clock.fastForward('01:00:00');
  await openTab('Library');
  await expect(page.getByText('Shelf binder')).toBeVisible();
});

test('news further up moves nothing in view', async ({ page }) => {
  const foxlight = button(page, /^Foxlight, \d+ photocards$/);
  await openHome(page);
  await scrollTo(page, foxlight);
  // Holds until the list stands still.
  await foxlight.click({ trial: true });
  const place = await foxlight.boundingBox();

  await foxlight.click();
  // Their lines are lower than those that they push out of the activity.
  const headers = { Origin: new URL(page.url()).origin };
  // Five follows, made over the API while the home page isn't shown, fill the five rows of the
  // activity with new ones. Each is checked, or a refused one would leave less news than the test
  // needs.
  for (const username of ['linus', 'sora', 'natsumi', 'dewi', 'priya']) {
    const answer = await page.request.post(`/api/profiles/${username}/follow`, { headers });
    expect(answer.ok(), username).toBe(true);
  }
  // Set up before going back, since the return itself triggers the read.
  const news = page.waitForResponse(/\/activities\/feed/);
  await page.goBack();
  await (await news).finished();
  // The response has arrived, but the rows still have to be drawn. The comparison after this pause
  // is made once, without retries.
  await page.waitForTimeout(500);
  expect(await foxlight.boundingBox()).toEqual(place);
});

test('an artist who is no favourite any more leaves the home page', async ({ page }) => {
  const foxlight = button(page, /^Foxlight, \d+ photocards$/);
  await openHome(page);
  await scrollTo(page, foxlight);
  await foxlight.click();
  const heart = page.getByRole('checkbox', { name: 'Stan', exact: true });
  await expect(heart).toBeChecked();
  await heart.click();

  await page.goBack();
  // Another artist's line shows that the list has been drawn. Without it the next check would pass
  // on a page that is still empty.
  await expect(button(page, /^MARBLE SODA, \d+ photocards$/)).toBeVisible();
  await expect(foxlight).toBeHidden();
});

// Each row names the request that fails and a button that can only appear once its module has
// loaded.
for (const [path, content] of [
  ['promotions/active', /AURORA TAXI/],
  ['activities/feed', /followed you/],
  ['feed/stans', /, \d+ photocards$/],
] as const) {
  test(`a failure of ${path} leaves the other modules, and Retry brings it back`, async ({ page, service }) => {
    await service.rule({ path: `/api/${path}`, status: 404 });
    await openHome(page);
    // A module that wasn't touched by the rule must still show its content.
    await expect(button(page, /Thaw/)).toBeVisible();
    await scrollTo(page, page.getByText(FAILED));

    await service.clearRules();
    await button(page, 'Retry').click();
    await expect(button(page, content)).toBeVisible();
    await expect(page.getByText(FAILED)).toBeHidden();
  });
}

test('recent additions that failed take no room, and come with a return or a refresh', async ({ page, service }) => {
  const newest = section(page, 'Recent additions');
  // Two ways to have the module read again: leaving the tab and returning, or the refresh button.
  const bringBack = {
    return: async () => {
      await page.getByRole('tab', { name: 'Games', exact: true }).click();
      await page.getByRole('tab', { name: 'Home', exact: true }).click();
    },
    refresh: () => page.getByRole('button', { name: 'Refresh' }).press('Enter'),
  };
  for (const comeBack of Object.values(bringBack)) {
    // The failure is set up anew for each way, because the round before has cleared it.
    await service.rule({ path: '/api/photocards/by-context/v3', status: 404 });
    await openHome(page);
    // A hidden check also passes while nothing has loaded, so a row of another module is found
    // first.
    await scrollTo(page, button(page, /followed you/));
    await expect(newest).toBeHidden();
    await service.clearRules();
    await comeBack();
    await scrollTo(page, button(newest, 'Photocard added on'));
  }
});

test('modules without content take no room, and a stans feed that answers nothing has ended', async ({ page }) => {
  // These routes must stand before the page opens, as its first requests are the ones to be
  // answered with nothing.
  await page.route(/\/api\/(promotions\/active|albums\/upcoming|members\/birthdays)/, (route) =>
    route.fulfill({ json: [] }),
  );
  await page.route('**/api/feed/stans*', (route) => route.fulfill({ status: 204 }));
  await openHome(page);
  // No scrolling comes before this: the activity is in the window just because the empty modules
  // above it take no room.
  await expect(button(page, /followed you/)).toBeInViewport();
  await expect(section(page, 'Promotions')).toBeHidden();
  await scrollTo(page, page.getByText('No updates available.'));
});

test.describe('a new account', () => {
  // Registers through the real forms: account, suggested username, then a favourite artist. It
  // ends with the invitation in view, which is where each test below begins.
  test.beforeEach(async ({ page }) => {
    await page.goto('/register');
    await page.getByLabel('Email', { exact: true }).fill('nari@example.test');
    await page.getByLabel('Password', { exact: true }).fill('lanterns at noon');
    await page.getByRole('button', { name: 'Create account', exact: true }).click();
    await button(page, 'Keep this username').click();
    await page.getByRole('checkbox', { name: 'Foxlight' }).click();
    await button(page, /^Continue \(/).click();
    await expect(invitation(page)).toBeVisible();
  });

  test('is invited to a first card, which ends the invitation', async ({ page }) => {
    await expectAccessible(page);
    await page.getByRole('button', { name: 'Foxlight', exact: true }).click();
    await expect(page).toHaveURL('/artists/foxlight?section=cards');
    await page.getByTestId('card').first().click();
    // Other buttons of the same name may be on the page but hidden, so the first visible one is
    // taken.
    await page.getByRole('button', { name: 'Want', exact: true }).filter({ visible: true }).first().click();
    await expect(page.getByText(/^Added to/)).toBeVisible();

    // Once from the card to the artist, and once more to the home page.
    await page.goBack();
    await page.goBack();
    await expect(page.getByRole('heading', { name: 'For You' })).toBeVisible();
    await expect(invitation(page)).toBeHidden();
  });

  test('is told when its counts have failed, and Retry brings the invitation back', async ({ page, service }) => {
    await service.rule({ path: '/api/profiles/*/stats', status: 404 });
    // The page already has its counts from the setup. The reload has them read again, this time
    // with the failing rule in place.
    await page.reload();
    await expect(page.getByRole('alert').filter({ hasText: 'Something went wrong' })).toBeVisible();
    await service.clearRules();
    await button(page, 'Retry').click();
    await expect(invitation(page)).toBeVisible();
  });

  test('can close the invitation for good', async ({ page }) => {
    await button(page, 'Close').click();
    await expect(invitation(page)).toBeHidden();
    await page.reload();
    // Waits for ordinary content first, so that the missing invitation isn't merely one that
    // hasn't loaded yet.
    await expect(button(page, /Thaw/)).toBeVisible();
    await expect(invitation(page)).toBeHidden();
  });
});
