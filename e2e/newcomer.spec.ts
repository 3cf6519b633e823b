/*
 * Walks a new collector from registration through cards, a binder, a goal, a scan, a trade and
 * games to the deletion of her account, once by finger and once by mouse and keyboard. The steps
 * share one page and one state of the service: each relies on the screen and the counts that
 * earlier steps left, so they can't be reordered or run alone. A second collector acts in a
 * browser context of her own where the story needs another side. A shorter test then opens the
 * settings and further screens as that second collector.
 */
import type { Locator } from '@playwright/test';
import { skipBackgroundWaits } from '../scripts/lib/background-waits.mjs';
import { readCopyTime } from '../scripts/lib/offline-copy.mjs';
import { connected } from './chatSocket';
import { addPhotos } from './dropZone';
import { expect, prepareContext, signIn, test as base } from './fixtures';
import { waitOutMidnight } from './games';
import { describeCard, photograph } from './proposals';
import { type Hands, Visitor } from './Visitor';

/*
 * What no feature's own tests show: that controls alone lead to each screen and back, and that a change in one place
 * shows in the others. The page is loaded once, and screens are seen before they change, so that their data is cached.
 */

const tap = (control: Locator) => control.tap();
const click = (control: Locator) => control.click();

/**
 * Pressing a key, unlike a click, doesn't wait for the control to be enabled, and Enter on a
 * disabled button does nothing. Hence the explicit wait.
 */
async function pressEnter(control: Locator) {
  await expect(control).toBeEnabled();
  await control.press('Enter');
}

/**
 * A tap throws in a context without hasTouch, so hands and hasTouch have to change together.
 */
const devices = [
  { name: 'by finger', viewport: { width: 360, height: 740 }, hasTouch: true, hands: { press: tap, submit: tap } },
  {
    name: 'by mouse and keyboard',
    viewport: { width: 1280, height: 800 },
    hasTouch: false,
    hands: { press: click, submit: pressEnter },
  },
];

/** The service loads its index at the first scan, and an offline copy goes at the app's own pace. */
const LONG_WORK = { timeout: 30_000 };
/**
 * Eight minutes for the whole walk on one device.
 */
const WALK_MS = 480_000;
/**
 * This and the next value are page time, not waiting time: passTimeUntil moves the clock ahead by
 * one of them at each attempt.
 */
const TOP_BAR_POLL_MS = 60_000;
const VERDICT_MS = 3000;

const test = base.extend<{ hands: Hands; nari: Visitor; mina: Visitor }>({
  hands: [{ press: tap, submit: tap }, { option: true }],
  // Her clock is installed before the first page load, so that the app's timers run on it and
  // passTimeUntil can move them ahead. She starts as a guest, without signIn.
  nari: async ({ page, context, hands }, provide) => {
    await skipBackgroundWaits(context);
    await page.clock.install();
    await provide(new Visitor(page, hands));
  },
  // Has a context of her own because cookies are shared within one, and a common context would mix
  // up the two sessions. Errors on her page go into the same faults list, as this page is created
  // here by hand. The context has to be closed here for the same reason.
  mina: async ({ browser, faults, hands }, provide) => {
    const context = await browser.newContext({ serviceWorkers: 'block' });
    await prepareContext(context);
    const page = await context.newPage();
    page.on('pageerror', (error) => faults.push(error.stack ?? String(error)));
    await signIn(page, 'mina');
    await provide(new Visitor(page, hands));
    await context.close();
  },
});

// The name only titles the group. What remains are the fixture options that test.use takes.
for (const { name, ...device } of devices) {
  test.describe(name, () => {
    test.use(device);

    test("a new collector's first half hour", async ({ page, nari, mina }) => {
      test.setTimeout(WALK_MS);
      await waitOutMidnight(page);
      // Her clock will run minutes ahead of the service's, which times the rounds.
      await page.request.post('/dev/daily-challenge/next', {
        data: { roundDurationMs: 3_600_000 },
        failOnStatusCode: true,
      });
      // Counts from before the goto, so that load itself makes the 1 expected at the end. A link
      // that loads the page anew instead of changing the screen would make it 2. Loads of mina's
      // page don't count.
      let loads = 0;
      page.on('load', () => loads++);
      await page.goto('/');

      await test.step('she registers and chooses her artists', () => register(nari));
      await test.step('she looks around while everything is empty', () => lookAround(nari));
      await test.step('she finds an album and marks a card', () => markFirstCard(nari));
      await test.step('she makes a binder', () => makeBinder(nari));
      // The step passes on the function's result, and the scan needs this id to photograph a card
      // that the goal still lacks.
      const wantedCardId = await test.step('she sets a goal', () => setGoal(nari));
      await test.step('a scan brings the goal nearer', () => scanCard(nari, wantedCardId));
      await test.step('she proposes a card that the catalogue lacks', () => proposeCard(nari));
      await test.step('she follows mina, whose lists make them a match', () => meetMina(nari));
      await test.step('they trade and chat', () => trade(nari, mina));
      await test.step('mina follows her back', () => followBack(nari, mina));
      await test.step('she plays the challenge and both games', () => play(nari));
      await test.step('she edits her profile', () => editProfile(nari, mina));
      await test.step('she opens her binder without a connection', () => goOffline(nari));
      await test.step('she deletes her account', () => deleteAccount(nari, mina));
      expect(loads).toBe(1);
    });
  });
}

const checkProfile = (visitor: Visitor, ...buttons: (string | RegExp)[]) =>
  visitor.lookInto('Open profile', /profiles/, () => visitor.seesButtons(...buttons));

async function register(nari: Visitor) {
  await nari.press('Skip');
  await nari.open('Create account with email');
  await nari.fill('Email', 'nari@example.test');
  await nari.fill('Password', 'lanterns at noon');
  await nari.submit('Create account');
  await nari.fill('Username', 'nari');
  await nari.sees('Username available');
  await nari.submit('Save and continue');
  await nari.press('Foxlight', 'checkbox');
  await nari.submit('Continue (1/1)');
  await nari.sees('Find your photocards');
}

/**
 * These zeros and empty lists are the starting point for later steps: 0 Have becomes 1 in
 * makeBinder, and 0 Followers becomes 1 in followBack.
 */
async function lookAround(nari: Visitor) {
  await checkProfile(nari, '0 Have', '0 Followers', 'Foxlight');
  await nari.lookInto('Messages', /chat/, () => nari.sees('No messages yet'));
  await nari.lookInto('Notifications', /activity/, () => nari.sees('No activity yet'));
  await nari.openTab('Library');
  await nari.seesButtons('Create my first binder', '0 Have');

  await nari.openTab('Trading');
  await nari.press('Choose your country');
  await nari.page.getByPlaceholder('Search a country').fill('germ');
  await nari.press('Germany', 'radio');
  await nari.press(/18 or older/, 'checkbox');
  await nari.submit('Activate Trading');
  await nari.seesButtons('I want 0', 'I offer 0');
}

async function markFirstCard(nari: Visitor) {
  await nari.openTab('Home');
  await nari.open('Find a card', /search/);
  await nari.page.getByPlaceholder(/^Search for an artist/).fill('firefly');
  await nari.lookInto('See all, Albums', /search-catalog/);
  await nari.open(/^Firefly Radio/, /albums/);
  await nari.sees(/^0 \/ \d+ owned/);
  await nari.lookInto('Foxlight', /artists/, () => nari.lookInto('Moss Garden Records', /labels/));
  // The album was seen at 0 owned just before. After the mark its count has to read 1 and the
  // card's name has to end in "Have", without a reload.
  await nari.lookInto(/^Foxlight • Yeoul/, /photocards/, async () => {
    await mark(nari, 'Have');
    await nari.lookInto(/^\d+ Have$/, /community/, () => nari.seesButtons(/@nari/));
    await nari.lookInto('Member Yeoul', /members/);
  });
  await nari.sees(/^1 \/ \d+ owned/);
  await nari.seesButtons(/^Foxlight • Yeoul.*, Have$/);

  // Two screens are still open, the search and the album, so two steps back lead home. There the
  // line on which register ended must have given way to the album.
  await nari.goBack(2);
  await nari.seesButtons('Firefly Radio');
  await expect(nari.text('Find your photocards')).toBeHidden();
}

/**
 * Returns only when the status reads as pressed and its button is enabled again, so that callers
 * don't leave the card or count it elsewhere while the change is under way.
 */
async function mark(visitor: Visitor, status: string) {
  await visitor.press(status);
  await expect(visitor.find('button', status)).toHaveAttribute('aria-pressed', 'true');
  await expect(visitor.find('button', status)).toBeEnabled();
}

async function makeBinder(nari: Visitor) {
  await nari.openTab('Library');
  await nari.seesButtons('1 Have');
  await nari.open('Create my first binder');
  await nari.fill('Binder name', 'Fireflies');
  await nari.submit('Create binder');
  await expect(nari.page).toHaveURL('/library');
  // The binder is opened by its old count and found afterwards by its new one. Filling the slot
  // also changes its name from "Empty slot" to "Photocard slot", by which goOffline finds it
  // again.
  await nari.lookInto(/Fireflies 0 cards/, /binders/, async () => {
    await nari.press('Edit binder');
    await nari.press('Empty slot');
    await nari.press(/^Foxlight • Yeoul/);
    await nari.seesButtons('Photocard slot');
    await nari.press('Stop editing binder');
  });
  await nari.seesButtons(/Fireflies 1 card/);
  await checkProfile(nari, '1 Have', /Fireflies 1 card/);
}

/** Gives the id of a card that the goal lacks. */
async function setGoal(nari: Visitor) {
  await nari.open('Create, My goals');
  await nari.fill('Goal name', 'Radio stars');
  await nari.press(/^Foxlight • Songi/, 'checkbox');
  await nari.press(/^Foxlight • Rumin/, 'checkbox');
  await nari.submit('Save');
  await nari.open('Add missing cards to wanted');
  await nari.submit('Confirm addition');
  await nari.open(/^Foxlight • Songi.*, Want$/, /photocards/);
  // The id is what follows the prefix: /photocards/abc gives abc. It has to be read while the card
  // is in front, before the steps back.
  const cardId = nari.getPath().replace('/photocards/', '');
  await nari.goBack(2);
  // Both cards chosen for the goal are now wanted and neither is owned, hence 0 / 2 and 2 Want.
  await nari.seesButtons('Radio stars 0 / 2 owned', '2 Want');
  return cardId;
}

/**
 * Takes the id of a card, or "unknown" for a photo that should match nothing. It ends once the
 * scan is sent, and the caller waits for the outcome it expects, with the longer timeout.
 */
async function scan(nari: Visitor, photocardId: string) {
  await addPhotos(nari.page, [await photograph(nari.page, photocardId)]);
  await nari.open(/Ready to scan/);
  await nari.submit('Scan');
}

async function scanCard(nari: Visitor, photocardId: string) {
  await nari.openTab('Scan');
  await scan(nari, photocardId);
  await expect(nari.find('heading', 'Matches')).toBeVisible(LONG_WORK);
  await mark(nari, 'Have');
  await nari.goBack();
  await nari.sees('Scan your photocards');

  await nari.openTab('Library');
  // One of the goal's two cards is now owned, and with the one marked in the album that makes 2
  // Have.
  await nari.seesButtons('Radio stars 1 / 2 owned', '2 Have');
}

async function proposeCard(nari: Visitor) {
  await nari.openTab('Scan');
  // The list is seen empty first, so the look at the end also proves that a submitted proposal
  // replaces what was shown before.
  await nari.lookInto(/^My proposals/, /proposals/, () => nari.sees('No proposals yet'));
  await scan(nari, 'unknown');
  await expect(nari.find('button', 'Propose photocard')).toBeVisible(LONG_WORK);
  await nari.open('Propose photocard');
  await describeCard(nari.page);
  await nari.submit('Submit Proposal');
  await expect(nari.page).toHaveURL('/scan');
  await nari.lookInto(/^My proposals/, /proposals/, () => nari.sees('Foxlight · Firefly Radio'));
}

async function meetMina(nari: Visitor) {
  await nari.open('Open search');
  await nari.page.getByPlaceholder(/^Search for an artist/).fill('mina');
  await nari.open(/@mina$/, /profiles/);
  await nari.press('Follow');
  await nari.seesButtons('Following');
  // Gives back a function, because lookInto runs its steps only once the collection is open.
  const markFirst = (status: string) => () => nari.lookInto(/ • /, /photocards/, () => mark(nari, status));
  await nari.lookInto(/^\d+ For trade$/, /collection/, markFirst('Want'));
  await nari.lookInto(/^\d+ Want$/, /collection/, markFirst('For trade'));
  await nari.goBack(2);

  await nari.openTab('Trading');
  // The goal left 2 wanted cards and one of mina's is added here, which makes 3: the scanned card
  // still counts as wanted although she has it. The one offered card comes from mina's wanted
  // list, so each has something for the other.
  await nari.seesButtons('I want 3', 'I offer 1');
  await expect(nari.find('group', 'Mina')).toContainText('Wants cards you offer: 1');
}

/**
 * Waits until the message stands in the timeline, so the other side can be checked for it right
 * afterwards. Text left in the input field wouldn't count.
 */
async function say(visitor: Visitor, message: string) {
  await visitor.fill('Message', message);
  await visitor.submit('Send message');
  await expect(visitor.page.getByTestId('timeline-item').filter({ hasText: message })).toBeVisible();
}

/**
 * Each attempt first jumps the page's clock ahead and then checks, until the check passes or 30
 * real seconds are over. The clock thus ends up an unknown number of steps ahead. It is meant for
 * nari's page, whose clock the fixture installs.
 */
const passTimeUntil = (visitor: Visitor, stepMs: number, check: () => Promise<void>) =>
  expect(async () => {
    await visitor.page.clock.fastForward(stepMs);
    await check();
  }).toPass({ ...LONG_WORK, intervals: [100] });

/**
 * One attempt moves a minute of page time and then gives the button up to 3 real seconds to
 * appear, so about ten attempts fit into the 30 seconds.
 */
const waitForTopBar = (visitor: Visitor, button: string) =>
  passTimeUntil(visitor, TOP_BAR_POLL_MS, () => expect(visitor.find('button', button)).toBeVisible({ timeout: 3000 }));

/** The field takes text at once, but a message needs the room's connection. */
const enterRoom = (visitor: Visitor, button: string | RegExp) =>
  connected(visitor.page, () => visitor.open(button, /chat\/./));

/**
 * The two take turns, and each turn needs the one before: nari sends, mina accepts and writes,
 * nari answers, then both declare completion. One declaration alone leaves the trade waiting for
 * the other collector; only the second makes it mutual.
 */
async function trade(nari: Visitor, mina: Visitor) {
  await nari.open('Prepare a request');
  await nari.press('You offer');
  await nari.press('You request');
  await nari.submit('Send request');
  await nari.sees('Awaiting response');
  await nari.goBack();

  // Her page is loaded for the first time here, after the request was sent, so the request is
  // there when her lists are first read.
  await mina.page.goto('/');
  await mina.openTab('Trading');
  await mina.openTab('My requests');
  await mina.open(/Collector.*Awaiting response/);
  await mina.submit('Accept this version');
  await enterRoom(mina, 'Open contextual Chat');
  await say(mina, 'Welcome! Sleeve and toploader?');

  await waitForTopBar(nari, 'Messages, 2 unread');
  await nari.open(/^Messages/);
  await enterRoom(nari, /^Mina.*Sleeve and toploader/);
  await say(nari, 'Both, please');
  // Mina is still in the room, so the answer has to reach her without any step of her own.
  await mina.sees('Both, please');
  await nari.lookInto('View accepted Trading lots', /requests/, async () => {
    await nari.submit('Declare completion');
    await nari.sees('Waiting for the other collector.');
  });
  await nari.sees('A collector declared this trade completed.');
  await nari.goBack(2);
  // The exact name without an unread count shows that reading the room cleared the 2 seen before.
  await nari.seesButtons('Messages');

  await mina.goBack();
  await mina.submit('Declare completion');
  await mina.sees('Mutually declared completed');
  await mina.goBack();
  await nari.openTab('My requests');
  await nari.seesButtons(/Mina.*Mutually declared completed/);
}

async function followBack(nari: Visitor, mina: Visitor) {
  await nari.lookInto('Open profile', /profiles/, async () => {
    await nari.seesButtons('1 Following', '1 Trade partners');
    // Seen at zero before mina follows, so that the 1 further down proves the profile and its list
    // were renewed.
    await nari.lookInto('0 Followers', /follows/, () => nari.sees('Followers (0)'));
  });
  await mina.open(/^Notifications/);
  await mina.open(/^Collector.* followed you/);
  await mina.press('Follow');
  await mina.seesButtons('Following');
  await mina.goBack(2);

  await waitForTopBar(nari, 'Notifications, 1 unread');
  await nari.lookInto(/^Notifications/, /activity/, () => nari.seesButtons(/^Mina followed you/));
  await nari.seesButtons('Notifications');
  await nari.lookInto('Open profile', /profiles/, () =>
    nari.lookInto('1 Followers', /follows/, () => nari.seesButtons(/@mina/)),
  );
}

/**
 * Any answer will do, as only the end of the game is checked. After each one the clock moves in
 * steps of 3 seconds until the round's label is gone, so the next answer can't fall into the old
 * round.
 */
async function playGame(nari: Visitor, card: RegExp, answer: () => Promise<void>) {
  await nari.press(card);
  await nari.submit(/^Play (Which album|Chronology)/);
  for (let round = 1; round <= 10; round++) {
    await nari.sees(`Round ${round}/10`);
    await answer();
    await passTimeUntil(nari, VERDICT_MS, () => expect(nari.text(`Round ${round}/10`)).toBeHidden({ timeout: 250 }));
  }
  await nari.sees('Your result and Games Profile are synchronized.');
  await nari.press('Back to Games');
}

async function play(nari: Visitor) {
  const { page } = nari;
  await nari.openTab('Home');
  // The list draws a row only when it comes near.
  for (const row of ['Promotions', 'Activity']) await nari.find('region', row).scrollIntoViewIfNeeded();
  await nari.seesButtons(/^Mina followed you/);

  await nari.openTab('Games');
  await nari.lookInto(/Play today/, /daily-challenge/, async () => {
    await nari.submit("Start today's challenge");
    for (const round of [1, 2, 3]) {
      await nari.sees(`Round ${round}/3`);
      // The last button on the page serves as the answer, right or wrong; only reaching the end of
      // the three rounds matters.
      await nari.hands.press(page.getByRole('button').last());
    }
    await nari.sees('Challenge complete');
  });
  // A locator is looked up anew at each use, so the first choice is that of the round then on
  // screen.
  const choices = page.getByRole('group', { name: /^Which album is/ }).getByRole('button');
  await playGame(nari, /Match each photocard/, () => nari.hands.press(choices.first()));
  await playGame(nari, /Put catalogue releases/, () => nari.submit('Submit order'));
  // The list is compared by length and order: the challenge was played first and Chronology last,
  // so the newest stands on top.
  await expect(page.getByRole('listitem')).toHaveText([/Chronology/, /Which album/, /Daily Challenge/]);

  await nari.openTab('Home');
  await nari.seesButtons(/Completed today/, /unlocked a new badge/);
}

async function editProfile(nari: Visitor, mina: Visitor) {
  await nari.open('Open profile');
  await nari.openTab('Achievements');
  await nari.seesButtons(/^Game Player.*tier 1/);
  await nari.lookInto('Edit Profile', /settings/, async () => {
    await nari.fill('Display name', 'Nari Moon');
    await nari.submit('Save');
    await nari.sees('Profile updated');
  });
  await expect(nari.find('heading', 'Nari Moon')).toBeVisible();
  await nari.goBack();
  // The new name is Nari Moon, and the button on the home screen shows its first letter.
  await expect(nari.find('button', 'Open profile')).toHaveText('N');

  // The other collector has to see the new name as well, in the chat and on the profile behind it.
  await mina.lookInto(/^Messages/, /chat/, () =>
    mina.lookInto('Open profile, Nari Moon', /profiles/, () => mina.sees('Nari Moon')),
  );
}

async function goOffline(nari: Visitor) {
  // Requests made through the page carry its cookies, so this is the session of the collector who
  // registered in the walk.
  const { user } = (await (await nari.page.request.get('/api/auth/get-session')).json()) as { user: { id: string } };
  const startedAfter = Date.now();
  // It copies the cards that she has marked.
  await nari.openTab('Library');
  // The copy has to be finished before the connection is cut, or the binder would have nothing to
  // be read from.
  await expect.poll(() => readCopyTime(nari.page, user.id, startedAfter), LONG_WORK).toBeGreaterThan(0);

  await nari.page.context().setOffline(true);
  await nari.sees('Collection and binders ready offline');
  await nari.lookInto(/Fireflies/, /binders/, () =>
    nari.lookInto('Photocard slot', /photocards/, () => nari.sees('Firefly Radio')),
  );
  // The next steps need the service again, and the goal's count shows that the library still works
  // after the return.
  await nari.page.context().setOffline(false);
  await nari.seesButtons('Radio stars 1 / 2 owned');
}

async function deleteAccount(nari: Visitor, mina: Visitor) {
  await mina.open('Open profile');
  await mina.lookInto(/Followers$/, /follows/, () => mina.seesButtons(/@nari/));
  // parseInt stops at the first character that isn't a digit, so "12 Followers" gives 12, and
  // after the deletion 11 is expected. The number is read rather than fixed, as mina has followers
  // besides nari.
  const followers = Number.parseInt(await mina.find('button', /Followers$/).innerText());
  await mina.goBack();

  await nari.open('Open profile');
  await nari.open('Open settings');
  await nari.press('Delete my account');
  await nari.submit('Delete permanently');
  await nari.seesButtons('Create account with email');

  await mina.lookInto('Open profile', /profiles/, () =>
    mina.lookInto(`${followers - 1} Followers`, /follows/, async () => {
      await mina.sees(`Followers (${followers - 1})`);
      await expect(mina.text('@nari')).toBeHidden();
    }),
  );
  // The trade outlives the account: it stays in mina's list and its chat can be read but no longer
  // written in.
  await mina.lookInto(/Collector.*Mutually declared completed/, /requests/, () =>
    mina.lookInto('Open contextual Chat', /chat/, () => mina.sees('This contextual conversation is read-only.')),
  );
}

// Uses neither the nari nor the mina fixture, so no second context is made. Here mina is the
// visitor of the test's own page.
test('the settings and the side roads of the tabs open by their buttons, and lead back', async ({ page, hands }) => {
  test.slow();
  const mina = new Visitor(page, hands);
  // One after another, as all share a page. The path names the step, so a failure tells which
  // screen it was.
  const lookIntoEach = async (screens: [button: string | RegExp, path: RegExp][]) => {
    for (const [button, path] of screens) await test.step(path.source, () => mina.lookInto(button, path));
  };
  await signIn(page, 'mina');
  await page.goto('/');

  await mina.open('Open profile');
  await mina.open('Open settings');
  await lookIntoEach([
    ['Sessions', /sessions/],
    ['Trading', /trading/],
    ['Notifications', /notifications/],
    ['App Icon', /icon/],
    ['Offline', /offline/],
    ['Patch notes', /patch-notes/],
  ]);
  await mina.lookInto(/@mina/, /account/, () =>
    lookIntoEach([
      [/^Username/, /username/],
      [/^Password/, /password/],
    ]),
  );
  await mina.lookInto('Feedback', /feedback/, () =>
    lookIntoEach([
      ['New ticket', /feedback\/new/],
      [/^A shelf for empty binders/, /feedback\/./],
    ]),
  );
  // Settings and profile are the two screens still open; the look-ins have closed themselves.
  await mina.goBack(2);

  await mina.lookInto('See all, Recent additions', /recent-additions/);
  await mina.openTab('Explore');
  await mina.lookInto(/ • /, /photocards/, () => mina.lookInto('Request an edit', /edit-proposal/));
  await mina.openTab('Scan');
  await mina.lookInto(/^Propose to the catalogue/, /catalogue-proposal/);
  await mina.openTab('Library');
  await mina.open(/^See all/, /goals/);
  await mina.lookInto(/^The whole moon/, /goals\/./, () => mina.lookInto('View trading matches', /matches/));
  await mina.goBack();
  await mina.open(/^Messages/);
  await mina.open(/^Lucía/);
  await mina.open('View accepted Trading lots');
  await mina.lookInto('Private feedback or report', /safety/);
});
