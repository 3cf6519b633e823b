import type { Page, Route } from '@playwright/test';
import type { TradeRequest, TradingLotPage } from '@/domain/records/trading';
import { goalIdOf } from '../service/rest/goals/sampleData';
import { requestIdOf } from '../service/rest/trading/sample/requests';
import { userIdOf } from '../service/sampleData/collectors';
import { connected } from './chatSocket';
import { counterAsIs } from './counterAsIs';
import { expect, prepareContext, signIn, test as base } from './fixtures';
import { holdRequests } from './heldRequests';
import { button, heading, shown } from './locators';

/** `other` is the window of the other side of a trade. */
const test = base.extend<{ other: Page }>({
  other: async ({ browser, faults }, provide) => {
    const context = await browser.newContext({ serviceWorkers: 'block' });
    await prepareContext(context);
    const page = await context.newPage();
    page.on('pageerror', (error) => faults.push(error.stack ?? String(error)));
    await provide(page);
    await context.close();
  },
});

const group = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
const picked = (page: Page, lot: string) => page.getByRole('button', { name: lot, pressed: true });
const pathOf = (story: Parameters<typeof requestIdOf>[0]) => `/trading/requests/${requestIdOf(story)}`;

async function open(page: Page, username: string, path: string) {
  await signIn(page, username);
  await page.goto(path);
}

async function call<Answer>(page: Page, path: string, data?: object): Promise<Answer> {
  const answer = await page.request.fetch(`/api${path}`, { method: data ? 'POST' : 'GET', data });
  expect(answer.ok(), await answer.text()).toBe(true);
  return answer.json();
}

async function searchCountry(page: Page, text: string) {
  await page
    .getByRole('dialog')
    .getByPlaceholder(/search/i)
    .fill(text);
}

async function pickOneEach(page: Page) {
  await button(page, 'You offer').first().click();
  await expect(button(page, 'Send request')).toBeDisabled();
  await button(page, 'You request').first().click();
}

test('a newcomer hides the tab, brings it back and activates trading', async ({ page }) => {
  const tab = page.getByRole('tab', { name: 'Trading' }).or(page.getByRole('link', { name: 'Trading' }));
  await open(page, 'jun', '/trading');
  await expect(tab).toBeVisible();
  await button(page, 'Not now: hide this tab').click();
  await expect(page).toHaveURL('/');
  await expect(tab).toBeHidden();

  await page.goto('/settings/trading');
  await button(page, 'Show tab and open setup').click();
  await expect(tab).toBeVisible();
  await page.getByRole('checkbox', { name: /18 or older/ }).click();
  await expect(button(page, 'Activate Trading')).toBeDisabled();
  await button(page, 'Choose your country').click();
  await searchCountry(page, 'portug');
  await page.getByRole('radio', { name: 'Portugal' }).click();
  await expect(page.getByRole('radio', { name: 'My world region - Europe' })).toBeChecked();
  await page.getByRole('radio', { name: 'Worldwide' }).click();
  await button(page, 'Activate Trading').click();
  await expect(group(page, 'Mina')).toBeVisible();

  await page.getByRole('tab', { name: 'My requests' }).click();
  await button(page, 'Find collectors').click();
  await group(page, 'Mina').getByRole('button', { name: 'View card' }).first().click();
  await expect(page).toHaveURL(/\/photocards\//);
  await page.goBack();
  await group(page, 'Mina')
    .getByRole('button', { name: 'Open profile' })
    .click({ position: { x: 120, y: 30 } });
  await expect(page).toHaveURL(`/profiles/${userIdOf('mina')}`);
});

test('a match becomes a request, is countered, accepted, completed and rated', async ({ page, other }) => {
  const offered = group(page, 'Mina').getByText(/^Has cards you want/);
  const offeredCount = async () => Number((await offered.innerText()).split(': ')[1]);
  await open(page, 'binder-bea', '/trading');
  const countBefore = await offeredCount();
  await group(page, 'Mina').getByRole('button', { name: 'Prepare a request' }).click();
  await pickOneEach(page);
  await button(page, 'Send request').dblclick();
  await expect(button(page, 'Cancel before contact')).toBeEnabled();
  await expect(button(page, 'Accept this version')).toBeHidden();
  const path = new URL(page.url()).pathname;

  await open(other, 'mina', '/trading/requests');
  await button(other, /Bea.*Awaiting response/).click();
  await button(other, 'Counterproposal').click();
  await expect(picked(other, 'You request')).toHaveCount(1);
  // Every copy of two cards, so that both leave the lot with the acceptance.
  for (const plus of (await group(other, 'You offer').getByLabel('Increase quantity').all()).slice(0, 2)) {
    while (await plus.isEnabled()) await plus.click();
  }
  await button(other, 'Send request').click();
  await expect(shown(other, 'Proposal v2')).toBeVisible();
  await expect(button(other, /^(Accept this version|Decline|Cancel before contact)$/)).toHaveCount(0);

  await page.goBack();
  await page.getByRole('tab', { name: 'My requests' }).click();
  await button(page, /Mina.*Proposal v2/).click();
  await button(page, 'Accept this version').click();
  await expect(button(page, 'Open contextual Chat')).toBeVisible();
  await button(page, 'Declare completion').click();
  await expect(shown(page, 'Waiting for the other collector.')).toBeVisible();
  await page.goBack();
  await page.getByRole('tab', { name: 'Find' }).click();
  await expect.poll(offeredCount).toBe(countBefore - 2);

  await other.goto(path);
  await button(other, 'Declare completion').click();
  await expect(heading(other, 'Mutually declared completed')).toBeVisible();
  await expect(button(other, 'Close contact')).toBeHidden();
  await button(other, 'Release my Matching Pauses').click();
  await expect(button(other, 'Release my Matching Pauses')).toBeEnabled();
  await button(other, 'Private feedback or report').click();
  await other.getByLabel('Optional context for the review team').fill('  Lovely sleeves ');
  const feedback = other.waitForRequest('**/feedback');
  await button(other, 'Everything went well').click();
  expect((await feedback).postDataJSON()).toEqual({ outcome: 'positive', comment: 'Lovely sleeves' });
  await expect(other).toHaveURL(path);

  // The tab has stayed built: coming back to it is what renews its list.
  await button(page, 'Trading settings').click();
  await button(page, 'Go back').click();
  await expect.poll(offeredCount).toBe(countBefore);
});

test('a double tap answers a request, and does no more', async ({ page }) => {
  // Where the answer brings "Declare completion" to the place of "Accept this version".
  await page.setViewportSize({ width: 390, height: 844 });
  await open(page, 'mina', pathOf('pending-received'));
  await button(page, 'Accept this version').dblclick({ delay: 150 });
  await expect(button(page, 'Open contextual Chat')).toBeVisible();
  await expect(button(page, 'Declare completion')).toBeEnabled();
});

test('a version that was not seen can be neither accepted nor countered', async ({ page, other, context }) => {
  const path = pathOf('pending-received');
  const changeTwice = async () => {
    await counterAsIs(page.request, path);
    await counterAsIs(other.request, path);
  };
  await signIn(other, 'yuna_sleeves');
  await open(page, 'mina', path);
  await expect(button(page, 'Accept this version')).toBeEnabled();
  await changeTwice();
  await button(page, 'Accept this version').click();
  await expect(shown(page, 'The proposal changed.')).toBeVisible();
  await expect(shown(page, 'Proposal v3')).toBeVisible();
  await expect(heading(page, 'Awaiting response')).toBeVisible();
  for (const name of ['Accept this version', 'Decline']) await expect(button(page, name)).toBeDisabled();
  await button(page, 'Refresh').click();

  await page.clock.install();
  await button(page, 'Counterproposal').click();
  await expect(button(page, 'Send request')).toBeEnabled();
  await changeTwice();
  // A connection that comes back reads the request again, behind the selection.
  await context.setOffline(true);
  await page.clock.fastForward('02:00');
  const reread = page.waitForResponse(`**/api${path}`);
  await context.setOffline(false);
  await reread;
  await button(page, 'Send request').click();
  await expect(shown(page, 'The proposal changed.')).toBeVisible();
  await button(page, 'Refresh').click();
  await button(page, 'Send request').click();
  await expect(shown(page, 'Proposal v6')).toBeVisible();
});

test('a counterproposal opens with its cards, keeps what is picked after a failure, and leads back', async ({
  page,
  service,
}) => {
  const path = pathOf('pending-received');
  await open(page, 'mina', path);
  await expect(button(page, 'Counterproposal')).toBeEnabled();
  const release = await holdRequests(page, `**/api${path}`);
  await Promise.all([
    page.waitForResponse(/lots.*side=viewer/),
    page.waitForResponse(/lots.*side=candidate/),
    button(page, 'Counterproposal').click(),
  ]);
  await expect(button(page, 'You offer')).toHaveCount(0);
  release();
  await expect(picked(page, 'You offer')).toHaveCount(2);
  await page.getByRole('button', { name: 'You offer', pressed: false }).first().click();

  await service.rule({ method: 'POST', path: `/api${path}/counter`, status: 500, times: 1 });
  await button(page, 'Send request').click();
  await button(page, 'Refresh').click();
  await expect(button(page, 'Send request')).toBeEnabled();
  await expect(picked(page, 'You offer')).toHaveCount(3);
  await button(page, 'Send request').click();
  await expect(shown(page, 'Proposal v2')).toBeVisible();
  await button(page, 'Go back').click();
  await expect(page).toHaveURL('/');
});

test('a card that has left a lot is missing from the counterproposal, and the rest is there', async ({
  page,
  other,
}) => {
  await signIn(other, 'tofu_trades');
  const lotPath = `/trading/matches/${userIdOf('mina')}/lots/page`;
  const firstPage = await call<TradingLotPage>(other, `${lotPath}?side=viewer`);
  const laterPage = await call<TradingLotPage>(other, `${lotPath}?side=viewer&cursor=${firstPage.nextCursor}`);
  const minasLot = await call<TradingLotPage>(other, `${lotPath}?side=candidate`);
  const offered = laterPage.items.slice(0, 3).map((card) => ({ ...card, ownerId: userIdOf('tofu_trades') }));
  const { id } = await call<TradeRequest>(other, '/trading/requests', {
    recipientId: userIdOf('mina'),
    source: 'mutual_match',
    items: [...offered, { ...minasLot.items[0], ownerId: userIdOf('mina') }],
  });
  const lost = { photocardId: offered[0]?.photocardId, status: 'trading', quantity: 0 };
  await call(other, '/user-photocards/quantity', lost);

  await open(page, 'mina', `/trading/requests/${id}`);
  await button(page, 'Accept this version').click();
  await expect(heading(page, 'Proposal needs updating')).toBeVisible();
  await expect(button(page, 'Counterproposal')).toBeEnabled();
  await expect(button(page, 'Accept this version')).toBeDisabled();
  await button(page, 'Counterproposal').click();
  await expect(picked(page, 'You request')).toHaveCount(2);
  await expect(button(page, 'You request')).toHaveCount(26);
  await group(page, 'You request').getByRole('button', { name: 'Load more' }).click();
  await expect(button(page, 'You request')).toHaveCount(48);
  await button(page, 'Send request').click();
  await expect(heading(page, 'Awaiting response')).toBeVisible();
  await expect(shown(page, 'Some quantities are unavailable.')).toBeHidden();
  await expect(group(page, 'You request').getByText('×')).toHaveCount(2);
});

const loseAnswer = (route: Route) => route.fetch().then(() => route.abort());

test('a request opens although its first answer is lost, and is told of when all are', async ({ page }) => {
  const sendAndLose = async (username: string, answers: number) => {
    await page.goto(`/trading/requests/new?candidateId=${userIdOf(username)}`);
    await pickOneEach(page);
    await page.route('**/api/trading/requests', loseAnswer, { times: answers });
    await button(page, 'Send request').click();
  };
  await signIn(page, 'mina');
  await sendAndLose('tofu_trades', 1);
  await expect(button(page, 'Cancel before contact')).toBeVisible();

  await sendAndLose('annika', 2);
  await expect(shown(page, 'A request with this collector already exists.')).toBeVisible();
  await button(page, 'Requests and history').click();
  await expect(button(page, /^Annika.*Awaiting response/)).toBeVisible();
});

test('requests end by decline, cancel, close, block and expiry', async ({ page }) => {
  const endings = [
    ['pending-received', 'Decline', 'Declined', 0],
    ['pending-sent', 'Cancel before contact', 'Cancelled', 0],
    ['accepted-received', 'Close contact', 'Contact closed', 1],
  ] as const;
  await signIn(page, 'mina');
  for (const [story, action, state, safetyLinks] of endings) {
    await page.goto(pathOf(story));
    await button(page, action).click();
    await expect(heading(page, state)).toBeVisible();
    await expect(button(page, action)).toBeHidden();
    await expect(button(page, 'Private feedback or report')).toHaveCount(safetyLinks);
  }

  await page.goto(pathOf('accepted-sent'));
  await button(page, 'Private feedback or report').click();
  await page.getByRole('radio', { name: 'Spam or scam' }).click();
  await button(page, 'Submit report').click();
  await expect(heading(page, 'Contact blocked')).toBeVisible();
  await expect(button(page, 'Open contextual Chat')).toBeHidden();

  await page.goto('/trading');
  await page.getByRole('tab', { name: 'My requests' }).click();
  const expired = button(page, /Expired/).first();
  await expect(async () => {
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 400);
    expect(await expired.isVisible()).toBe(true);
  }).toPass({ intervals: [200] });
  await expired.click();
  await button(page, 'Matches').click();
  await expect(heading(page, 'Collectors for you')).toBeVisible();
  await expect(page).toHaveURL('/trading');
});

test('an accept opens the room, and a close locks it while it lies below', async ({ page }) => {
  await open(page, 'mina', pathOf('pending-received'));
  await button(page, 'Accept this version').click();
  await connected(page, () => button(page, 'Open contextual Chat').click());
  await expect(shown(page, 'Trading request accepted.')).toBeVisible();
  await button(page, 'View accepted Trading lots').click();
  await button(page, 'Close contact').click();
  await expect(heading(page, 'Contact closed')).toBeVisible();
  await button(page, 'Go back').click();
  await expect(shown(page, 'This Trading contact was closed.')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Message' })).not.toBeEditable();
});

test('a request does not call its pair unavailable while the settings load', async ({ page }) => {
  const answer = Promise.withResolvers<void>();
  await page.route('**/api/trading/settings', (route) => answer.promise.then(() => route.continue()));
  await open(page, 'mina', pathOf('pending-received'));
  await expect(button(page, 'Accept this version')).toBeDisabled();
  await expect(shown(page, 'This collector pair is currently unavailable.')).toBeHidden();
  answer.resolve();
  await expect(button(page, 'Accept this version')).toBeEnabled();
});

test('a change of country that failed is sent again by Refresh', async ({ page, service }) => {
  await open(page, 'mina', '/settings/trading');
  await service.rule({ method: 'PATCH', path: '/api/profiles/*', status: 500 });
  await button(page, 'Germany').click();
  await searchCountry(page, 'Braz');
  await page.getByRole('dialog').getByText('Brazil').click();
  await expect(shown(page, 'The action could not be completed.')).toBeVisible();
  await expect(button(page, 'Germany')).toBeEnabled();

  await service.clearRules();
  await button(page, 'Refresh').click();
  await expect(page.getByRole('radio', { name: 'My world region - Americas' })).toBeVisible();
  await expect(button(page, 'Brazil')).toBeEnabled();
});

test('a second request to the same collector is refused before any card is picked', async ({ page }) => {
  await open(page, 'mina', `/trading/requests/new?candidateId=${userIdOf('dewi')}`);
  await expect(shown(page, 'A request with this collector already exists.')).toBeVisible();
  await button(page, 'Requests and history').click();
  await expect(page).toHaveURL('/trading/requests');
});

test('a pause shows at once, and goes back when the service fails', async ({ page }) => {
  const pause = page.getByRole('switch', { name: 'Pause matching' });
  const answer = Promise.withResolvers<void>();
  await open(page, 'mina', '/trading');
  await button(page, 'Trading settings').click();
  await page.route('**/api/trading/settings', async (route) => {
    if (route.request().method() === 'GET') return route.continue();
    await answer.promise;
    return route.fulfill({ status: 500 });
  });
  await pause.click();
  await expect(shown(page, 'Personally paused')).toBeVisible();
  await expect(pause).toBeChecked();
  answer.resolve();
  await expect(shown(page, 'The action could not be completed.')).toBeVisible();
  await expect(pause).not.toBeChecked();

  await page.unrouteAll();
  await pause.click();
  await button(page, 'Go back').click();
  await expect(heading(page, 'Matching is personally paused')).toBeVisible();
  await expect(button(page, /Awaiting response/).first()).toBeVisible();
});

test('each section of the matches is refreshed by itself, and a failed page waits for Retry', async ({ page }) => {
  const failures = shown(page, 'The action could not be completed.');
  const refresh = page.getByText('Refresh', { exact: true });
  const pagesAsked: (string | null)[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith('/matches') && searchParams.has('cursor')) pagesAsked.push(searchParams.get('section'));
  });
  await page.route(/matches\?/, (route) => route.fulfill({ status: 422 }));
  await open(page, 'mina', '/trading');
  await expect(failures).toHaveCount(2);
  await page.unrouteAll();
  await refresh.last().click();
  await expect(button(page, 'Prepare a request').first()).toBeVisible();
  await expect(failures).toHaveCount(1);
  await refresh.click();
  await expect(group(page, 'Annika')).toBeVisible();

  await page.route(/matches\?.*cursor/, (route) => route.fulfill({ status: 422 }), { times: 1 });
  const retry = button(page, 'Retry');
  const scrollUntil = (check: () => Promise<void> | void) =>
    expect(async () => {
      await page.mouse.wheel(0, 1500);
      await check();
    }).toPass({ intervals: [200] });
  await scrollUntil(() => expect(retry).toBeInViewport({ timeout: 100 }));
  await page.mouse.wheel(0, -3000);
  await expect(retry).not.toBeInViewport();
  await scrollUntil(() => expect(retry).toBeInViewport({ timeout: 100 }));
  expect(pagesAsked).toEqual(['mutual']);
  await retry.click();
  await scrollUntil(() => expect(pagesAsked).toEqual(['mutual', 'mutual', 'partial']));
});

test('without a connection the matches wait, instead of being none', async ({ page, context }) => {
  await open(page, 'mina', '/library');
  await expect(shown(page, 'Top loaders')).toBeVisible();
  // The tab comes with the trading settings.
  const tab = page.getByRole('tab', { name: 'Trading' });
  await expect(tab).toBeVisible();
  await context.setOffline(true);
  // The banner speaks of the library instead while that is being prepared.
  await expect(page.getByText(/You are offline|preparation paused/).first()).toBeVisible();
  await tab.click();
  await expect(button(page, 'Retry')).toBeVisible();
  await expect(shown(page, 'No compatible collectors')).toBeHidden();
  await context.setOffline(false);
  await expect(group(page, 'Annika')).toBeVisible();
});

test("a goal's matches are listed, or lead back to the goal", async ({ page }) => {
  await open(page, 'mina', `/goals/${goalIdOf('The whole moon')}/matches`);
  await expect(button(page, 'Prepare a request').first()).toBeVisible();

  const completeGoal = `/goals/${goalIdOf('My first Foxlight page')}`;
  await page.goto(`${completeGoal}/matches`);
  await button(page, 'Back to goal').click();
  await expect(page).toHaveURL(completeGoal);
});

test('a link without its id asks the service for nothing', async ({ page }) => {
  const asked: string[] = [];
  page.on('request', (request) => /api\/trading\/(requests|matches)/.test(request.url()) && asked.push(request.url()));
  await signIn(page, 'mina');
  for (const path of ['/trading/requests/new', '/trading/safety']) {
    await page.goto(path);
    await expect(heading(page, 'Oops!')).toBeVisible();
    await expect(button(page, 'Back')).toBeVisible();
  }
  expect(asked).toEqual([]);
});
