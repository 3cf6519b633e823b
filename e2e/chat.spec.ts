/*
 * Plays conversations between collectors, with the test's own page as one side and a window from
 * `openWindow` as the other. Messages are written in the composer or posted by `sendCardToMina`,
 * then looked for as bubbles in the room. Unread counts are asked from the service itself, so they
 * show what it has been told and not what a screen displays. Rooms are mostly entered through
 * `connected`, wrapped around the step that leads to the connection. Rules, cut sockets and
 * offline contexts supply the failures.
 */
import type { Page } from '@playwright/test';
import { conversationIdOf } from '../service/rest/chat/sampleData';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { requestIdOf } from '../service/rest/trading/sample/requests';
import { userIdOf } from '../service/sampleData/collectors';
import type { Conversation } from '../src/domain/records/chat';
import { connected } from './chatSocket';
import { expect, prepareContext, signIn, test as base } from './fixtures';
import { button, goBack, longPress, toasts } from './locators';
import { retryUntilGone } from './retry';

/**
 * Adds the second window as a fixture, so a test that doesn't ask for it opens no further context.
 */
const test = base.extend<{ openWindow: (username: string) => Promise<Page> }>({
  /** The other side of a conversation, in a browser profile of its own. */
  openWindow: async ({ browser, faults }, provide) => {
    // A context of its own keeps the cookies of both collectors apart. Windows opened within one
    // test share it, so it serves one other collector at a time.
    const context = await browser.newContext({ serviceWorkers: 'block' });
    await prepareContext(context);
    await provide(async (username) => {
      const page = await context.newPage();
      // Listens before the sign-in, so errors thrown while it runs are collected too.
      page.on('pageerror', (error) => faults.push(String(error)));
      await signIn(page, username);
      return page;
    });
    // Reached when the test has finished with the fixture; closing the context closes its windows
    // as well.
    await context.close();
  },
});

/**
 * The id is derived from the partner's name, and both `jun` and `mina` open the room under it.
 */
const ROOM = `/chat/${conversationIdOf('jun')}`;

const field = (page: Page) => page.getByRole('textbox', { name: 'Message' });
/**
 * The text may be any part of an item. Hidden items are left out, because a room covered by
 * another screen can still be in the document.
 */
const bubble = (page: Page, text: string) => page.getByTestId('timeline-item').filter({ hasText: text, visible: true });

const openRoom = (page: Page, path = ROOM) => connected(page, () => page.goto(path));

/** The element in which the room's messages scroll. */
const findScroller = (page: Page) =>
  bubble(page, '')
    .first()
    .evaluateHandle((item) => item.closest('[tabindex="0"]')!);

/**
 * Returns after the click, not after delivery. Where the order or the arrival matters, the caller
 * goes on to wait for the emptied field or the bubble.
 */
async function send(page: Page, text: string) {
  await field(page).fill(text);
  await button(page, 'Send message').click();
}

/** As the service knows them, the latest change first. */
const listConversations = async (page: Page): Promise<Conversation[]> =>
  (await page.request.get('/api/chat/conversations')).json();

/** Of `mina`'s conversation with this collector. */
const countUnread = async (page: Page, partner = 'jun') =>
  (await listConversations(page)).find(({ id }) => id === conversationIdOf(partner))?.unreadCount;

/** Writes to `mina` without a socket. */
const sendCardToMina = (page: Page, note: string) =>
  page.request.post('/api/chat/photocard-messages', {
    data: {
      clientMessageId: crypto.randomUUID(),
      photocardId: specialCardIds.sixPobs,
      recipientId: userIdOf('mina'),
      note,
    },
    failOnStatusCode: true,
  });

test('a message shows in the other window at once, announced by the typing line', async ({ page, openWindow }) => {
  const mina = await openWindow('mina');
  await signIn(page, 'jun');
  // Both sides must be in the room before the typing starts, as the typing line is shown only for
  // a moment.
  await Promise.all([openRoom(page), openRoom(mina)]);

  // Sends real key events, one letter after another, where `fill` would set the whole text at
  // once.
  await field(page).pressSequentially('  Every single one ', { delay: 20 });
  await expect(mina.getByText('Someone is typing...')).toBeVisible();
  await button(page, 'Send message').click();

  await expect(bubble(mina, 'Every single one')).toBeInViewport();
  await expect(mina.getByText('Someone is typing...')).toBeHidden();
  // The sender gets the message on screen from its own side and may hear of it from the service
  // too; it must still stand there once.
  await expect(bubble(page, 'Every single one')).toHaveCount(1);
  await expect(field(page)).toHaveValue('');
});

test('inbox and top bar count what came while the room was closed, until it is read', async ({ page, openWindow }) => {
  const mina = await openWindow('mina');
  await openRoom(mina);
  await signIn(page, 'jun');
  // The page's timers must be replaced before it loads, so that the minute skipped further down
  // applies to them.
  await page.clock.install();
  await page.goto('/');
  await button(page, 'Messages').click();
  await expect(page.getByText('Do you sleeve everything?')).toBeVisible();
  await goBack(page);

  await send(mina, 'Twice, even');
  // Waits until the message has left the composer before the other page's clock jumps ahead.
  await expect(field(mina)).toHaveValue('');
  await page.clock.fastForward('01:00');
  await button(page, 'Messages, 1 unread').click();
  // The end of the pattern matters: the row's label closes with the unread note. After reading,
  // the label has to end with the message itself.
  await button(page, /: Twice, even, Messages, 1 unread$/).click();
  await expect(bubble(page, 'Twice, even')).toBeVisible();

  await goBack(page);
  await expect(button(page, /: Twice, even$/)).toBeVisible();
  await goBack(page);
  await expect(button(page, 'Messages')).toBeVisible();
});

test('what arrives under another screen stays unread until the room is back', async ({ page, openWindow }) => {
  const jun = await openWindow('jun');
  await sendCardToMina(jun, 'Look at this');
  await signIn(page, 'mina');
  await openRoom(page);
  // Everything so far must be read first, so that the 1 expected later stands for the second
  // message alone.
  await expect.poll(() => countUnread(page)).toBe(0);

  await button(page, /^Open photocard.*Look at this$/).click();
  await expect(page.getByText('Community Activity')).toBeVisible();
  await sendCardToMina(jun, 'And again');
  // The covered room has the message in the document, though nobody can see it. This wait makes
  // the count below meaningful: the message has arrived and was still not marked as read.
  await expect(page.getByText('And again')).toBeAttached();
  expect(await countUnread(page)).toBe(1);

  await page.goBack();
  await expect(bubble(page, 'And again')).toBeInViewport();
  await expect.poll(() => countUnread(page)).toBe(0);
});

test('what arrives below the messages being read stays unread until they are left', async ({ page, openWindow }) => {
  const bea = await openWindow('binder-bea');
  await signIn(page, 'mina');
  await openRoom(page, `/chat/${conversationIdOf('binder-bea')}`);
  const scroller = await findScroller(page);
  const readHeight = () => scroller.evaluate((list) => list.scrollHeight);
  // Moves away from the end of the list, so that a new message lands out of sight.
  await scroller.evaluate((list) => list.scrollBy(0, -1000));
  const height = await readHeight();
  await sendCardToMina(bea, 'Down here');
  // A taller list shows that the message has been added. Asked before that, a count of 1 wouldn't
  // tell whether the room leaves it unread.
  await expect.poll(readHeight).toBeGreaterThan(height);
  expect(await countUnread(page, 'binder-bea')).toBe(1);

  await scroller.evaluate((list) => list.scrollTo(0, list.scrollHeight));
  await expect(bubble(page, 'Down here')).toBeInViewport();
  await expect.poll(() => countUnread(page, 'binder-bea')).toBe(0);
});

test("one's own message comes into sight, whatever else has been written below", async ({ page, openWindow }) => {
  const bea = await openWindow('binder-bea');
  const path = `/chat/${conversationIdOf('binder-bea')}`;
  await openRoom(bea, path);
  await signIn(page, 'mina');
  await openRoom(page, path);
  const scroller = await findScroller(page);
  await scroller.evaluate((list) => list.scrollBy(0, -3000));
  // Each message must have left the composer before the next is typed, which keeps them in order
  // and apart.
  for (const words of ['One', 'Two', 'Three', 'Four', 'Five', 'Six']) {
    await send(bea, words);
    await expect(field(bea)).toHaveValue('');
  }
  await send(page, 'Seven');
  await expect(bubble(page, 'Seven')).toBeInViewport({ ratio: 1 });
  // The distance to the end of the list: 5000 high, 600 visible and 4399.5 scrolled leave 0.5. The
  // limit is 1 instead of 0 because `scrollTop` can be a fraction.
  await expect
    .poll(() => scroller.evaluate((list) => list.scrollHeight - list.clientHeight - list.scrollTop))
    .toBeLessThan(1);
});

test('a reopened room marks nothing as read that it has failed to load', async ({ page, service, openWindow }) => {
  // Through a new inbox each time: one that has just opened a room ignores taps for a moment.
  const enterRoom = async (row: RegExp) => {
    await button(page, /^Messages/).click();
    await connected(page, () => button(page, row).click());
  };
  await signIn(page, 'mina');
  await page.goto('/');
  // The first visit loads the history and reads it, which leaves older messages for the second
  // visit to show.
  await enterRoom(/^Jun\b/);
  await expect.poll(() => countUnread(page)).toBe(0);
  // Back twice, from the room to the inbox and on to the start page, because `enterRoom` begins
  // there.
  await goBack(page);
  await expect(page).toHaveURL('/chat');
  await goBack(page);

  await sendCardToMina(await openWindow('jun'), 'While you were away');
  await service.rule({ path: '/api/chat/conversations/*/messages', status: 400 });
  // The row moves up when the inbox hears of the message.
  await enterRoom(/^Jun\b.*1 unread$/);
  await expect(bubble(page, 'Do you sleeve everything?')).toBeVisible();
  // The older messages are on screen, but the new one isn't. Marking the whole conversation as
  // read now would hide that something is waiting.
  expect(await countUnread(page)).toBe(1);

  await service.clearRules();
  await button(page, 'Refresh').click();
  await expect(bubble(page, 'While you were away')).toBeInViewport();
  await expect.poll(() => countUnread(page)).toBe(0);
});

test('a first message creates the conversation in place, and Back leaves the room', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto(`/chat/new?targetUserId=${userIdOf('holo_hana')}`);
  await send(page, 'Hello Hana');

  // The id has 36 characters, hexadecimal digits and hyphens, and takes the place of "new" in the
  // address.
  await expect(page).toHaveURL(/\/chat\/[\da-f-]{36}/);
  await expect(page.getByRole('heading', { name: /hana/i })).toBeVisible();
  await expect(bubble(page, 'Hello Hana')).toHaveCount(1);
  await expect(field(page)).toHaveValue('');
  await goBack(page);
  // Back must not stop at "/chat/new", which would offer to begin the same conversation again.
  await expect(page).toHaveURL('/');
});

// Two refusals with different texts: `sora` doesn't follow `jun`, and `mina` has blocked
// `pushy_pete`.
for (const [sender, target, refusal] of [
  ['jun', 'sora', 'You can start a DM only with a user who follows you.'],
  ['pushy_pete', 'mina', 'You can no longer message this user.'],
] as const) {
  test(`a first message from ${sender} to ${target} is refused, and its text stays`, async ({ page }) => {
    await signIn(page, sender);
    await page.goto(`/chat/new?targetUserId=${userIdOf(target)}`);
    await send(page, ' Hello? ');
    await expect(toasts(page)).toContainText(refusal);
    // The text must remain exactly as typed, with its spaces, so that nothing has to be written
    // again.
    await expect(field(page)).toHaveValue(' Hello? ');
  });
}

test('a message whose acknowledgements get lost arrives once, and the same words later are another', async ({
  page,
  service,
}) => {
  await signIn(page, 'jun');
  await openRoom(page);
  // The app asks twice.
  await service.rule({ path: '/socket.io/sendMessage', drop: 'after', times: 2 });
  await send(page, 'Thanks!');
  await expect(field(page)).toHaveValue('');
  await expect(bubble(page, 'Thanks!')).toHaveCount(1);

  // The same words sent on purpose are a new message. Repeats therefore can't be recognised by
  // their text.
  await send(page, 'Thanks!');
  await expect(bubble(page, 'Thanks!')).toHaveCount(2);
});

test('a first message still goes out when its room is left at once', async ({ page, service }) => {
  await signIn(page, 'mina');
  await page.goto('/profiles/holo_hana');
  await button(page, 'Message').click();
  await expect(page.getByRole('heading', { name: 'Hana', exact: true })).toBeVisible();
  // Slows the creation of the conversation, so that the room is left while its first message is
  // still waiting for it.
  await service.rule({ path: '/api/chat/conversations/direct', delayMs: 500 });
  await send(page, 'Got to run');
  await goBack(page);
  // Asks the service, as no room is open any more. The latest change comes first, so the new
  // conversation is at index 0.
  await expect.poll(async () => (await listConversations(page))[0]?.messages[0]?.content).toBe('Got to run');
});

test('a room that opens before the conversations are known finds its own, and takes a message at once', async ({
  page,
  service,
}) => {
  await signIn(page, 'mina');
  // Holds back the list of conversations, so the room has to open as "/chat/new" although a
  // conversation with `jun` exists.
  await service.rule({ path: '/api/chat/conversations', delayMs: 2000 });
  await service.rule({ path: '/api/auth/one-time-token/generate', delayMs: 2000 });
  await page.goto('/profiles/jun');
  await button(page, 'Message').click();
  await expect(page).toHaveURL(/\/chat\/new/);
  // Typed before the room has found its conversation; the text has to survive the change from one
  // to the other.
  await field(page).fill('All but one');
  await expect(bubble(page, 'Do you sleeve everything?')).toBeVisible();
  await button(page, 'Send message').click();
  await expect(bubble(page, 'All but one')).toBeVisible();
  // The id must stand in front of any question mark, so a mention of it in the query doesn't
  // count.
  await expect(page).toHaveURL(new RegExp(`^[^?]*${ROOM}`));
});

test('the room recovers by itself and shows what it missed', async ({ page, context, service, openWindow }) => {
  test.slow();
  const jun = await openWindow('jun');
  await signIn(page, 'mina');
  await openRoom(page);

  // Every entry causes an outage and has the other side write during it. That message can't arrive
  // live and must be caught up on.
  const outages: Record<string, (writeMeanwhile: () => Promise<unknown>) => Promise<unknown>> = {
    cut: (writeMeanwhile) => service.cutSockets().then(writeMeanwhile),
    restarted: (writeMeanwhile) => service.restart().then(writeMeanwhile),
    offline: async (writeMeanwhile) => {
      // Applies to this page's context only; `jun` has another one and can go on writing.
      await context.setOffline(true);
      await writeMeanwhile();
      await page.waitForTimeout(10_000);
      await context.setOffline(false);
    },
  };
  for (const [name, interrupt] of Object.entries(outages)) {
    // `connected` surrounds the whole outage, so the connection it waits for is the one that
    // follows it.
    await connected(page, () => interrupt(() => sendCardToMina(jun, `While ${name}`)));
    await expect(bubble(page, `While ${name}`)).toBeInViewport();
    // A second message after the recovery shows that the room hears new ones again, and hasn't
    // just read its history once.
    await sendCardToMina(jun, `After ${name}`);
    await expect(bubble(page, `After ${name}`)).toBeInViewport();
  }
});

test("a trade's room outlives a second one above it, and locks when the trade is closed", async ({ page }) => {
  await signIn(page, 'mina');
  const request = `/api/trading/requests/${requestIdOf('accepted-received')}`;
  // The conversation's id isn't derived from a name here but read from the trade itself.
  const { conversationId } = await (await page.request.get(request)).json();
  await openRoom(page, `/chat/${conversationId}`);
  await button(page, 'View accepted Trading lots').click();
  await button(page, 'Open contextual Chat').click();
  await send(page, 'From above');
  await expect(field(page)).toHaveValue('');
  // Closing the upper room must not end the updates of the one below, which shows the same
  // conversation.
  await goBack(page);
  await expect(button(page, 'Open contextual Chat')).toBeVisible();
  await goBack(page);

  await expect(bubble(page, 'From above')).toBeInViewport();
  await send(page, 'From below');
  await expect(bubble(page, 'From below')).toBeInViewport();
  // Closed by a request and not on a screen, so the open room has to learn of it from the service.
  await page.request.post(`${request}/close`, { data: {}, failOnStatusCode: true });
  await expect(bubble(page, 'This Trading contact was closed.')).toBeInViewport();
  await expect(page.getByText('This contextual conversation is read-only.')).toBeVisible();
  await expect(field(page)).not.toBeEditable();
});

test('the long conversation scrolls to its first message without a jump or a gap', async ({ page }) => {
  test.slow();
  await signIn(page, 'mina');
  await openRoom(page, `/chat/${conversationIdOf('binder-bea')}`);
  const scroller = await findScroller(page);
  const scrollToTop = () => scroller.evaluate((list) => list.scrollTo(0, 0));
  /** What the reader sees, from the top down. */
  const readView = () =>
    scroller.evaluate((list) => {
      const view = list.getBoundingClientRect();
      return [...list.querySelectorAll('[data-testid=timeline-item]')]
        .map((item) => ({ text: item.textContent, box: item.getBoundingClientRect() }))
        .filter(({ box }) => box.top > view.top && box.bottom < view.bottom)
        .map(({ text, box }) => ({ text, top: box.top, bottom: box.bottom }))
        .toSorted((a, b) => a.top - b.top);
    });
  async function readGaplessView() {
    const view = await readView();
    expect(view.length).toBeGreaterThan(1);
    // `slice(1)` shifts the index by one, so `view[index]` is the item above the one being
    // checked. With 0 digits the two edges may differ by less than half a pixel: 300 and 300.4
    // pass, 300 and 301 don't.
    for (const [index, { top }] of view.slice(1).entries()) expect(top).toBeCloseTo(view[index]!.bottom, 0);
    return view;
  }

  // A failed page waits for Retry, which gives the time to note where everything stands.
  // An older one: the newest may still be read again for the new connection.
  await page.route(/\/messages\?.*before/, (route) => route.fulfill({ status: 400 }), { times: 1 });
  // One jump to the top may not be enough, as pages added above move the top further away. It is
  // repeated until the failed page shows its Retry.
  await expect(async () => {
    await scrollToTop();
    await expect(button(page, 'Retry')).toBeInViewport({ ratio: 1, timeout: 1000 });
    await readGaplessView();
  }).toPass({ timeout: 20_000 });
  const anchor = (await readView())[1]!;
  await button(page, 'Retry').click();
  // Older messages have been put in above, so the list must now be scrolled down by their height
  // for the reader's view to stay.
  await expect.poll(() => scroller.evaluate((list) => list.scrollTop)).toBeGreaterThan(1000);
  // The noted item has to stand where it stood. A precision of -0.5 allows a difference below
  // 10^0.5 / 2, about 1.6 pixels; its lower edge may be anywhere.
  await expect
    .poll(readView)
    .toContainEqual({ ...anchor, top: expect.closeTo(anchor.top, -0.5), bottom: expect.anything() });

  // Goes to the top again every tenth of a second, loading more of the history until nothing older
  // comes. Each try also checks the view for gaps.
  await expect(async () => {
    await scrollToTop();
    // At the very top the line with the date comes first and the first message directly below it.
    const [day, first] = await readGaplessView();
    expect(first?.text).toContain('Hi! Is that binder in your picture');
    expect(day?.text).toMatch(/^\w+day \d+ \w+ \d{4}$/);
  }).toPass({ intervals: [100], timeout: 120_000 });
});

test('a failed history is not shown as an empty room, and the inbox stays without a connection', async ({
  page,
  context,
  service,
}) => {
  await signIn(page, 'mina');
  await service.rule({ path: '/api/chat/conversations/*/messages', status: 400 });
  await openRoom(page);
  const failure = page.getByText('Something went wrong. Please try again.');
  await expect(failure).toBeVisible();
  await service.clearRules();
  // The new connection reads the history too, and may be the first to get it.
  await retryUntilGone(page, failure);
  await expect(bubble(page, 'Do you sleeve everything?')).toBeVisible();

  await goBack(page);
  // The connection goes before the inbox is opened, so its rows have to come from what the app
  // already knows.
  await context.setOffline(true);
  await button(page, /^Messages/).click();
  await expect(page).toHaveURL('/chat');
  await expect(button(page, /Do you sleeve everything\?/)).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByText('Replied')).toBeVisible();
});

test('a photocard with a note arrives once though the first answer is lost, and opens', async ({ page, service }) => {
  await signIn(page, 'mina');
  await page.goto(`/photocards/${specialCardIds.twoAlbums}`);
  await button(page, 'Send by message').click();
  const sheet = page.getByRole('dialog', { name: 'Send by message' });
  await expect(sheet.getByText('Other followers')).toBeVisible();
  await sheet.getByRole('textbox').fill('nobody at all');
  await expect(sheet.getByText('No eligible recipient found.')).toBeVisible();
  // Finds the collector despite the spaces, after a search that matched nobody.
  await sheet.getByRole('textbox').fill(' jun ');
  await sheet.getByRole('button', { name: /^Send to jun/i }).click();
  await sheet.getByRole('textbox', { name: 'Add a note (optional)' }).fill('For your first binder');

  // The message is stored but its answer is lost, so the app reports a failure for something that
  // did arrive.
  await service.rule({ path: '/api/chat/photocard-messages', drop: 'after' });
  await button(page, 'Send').click();
  await expect(toasts(page)).toContainText('Unable to send photocard');
  await service.clearRules();
  // The same sheet is sent again. The service must be able to tell that this is the message it
  // already has, or the room would show the card twice.
  await button(page, 'Send').click();
  await expect(page.getByText('Photocard sent')).toBeVisible();
  await expect(sheet).toBeHidden();

  await page.goto(ROOM);
  await expect(bubble(page, 'For your first binder')).toHaveCount(1);
  await button(page, /^Open photocard/).click();
  await expect(page).toHaveURL(`/photocards/${specialCardIds.twoAlbums}`);
});

test('blocking locks the composer, and unblocking opens it again', async ({ page }) => {
  await signIn(page, 'jun');
  await openRoom(page);
  await button(page, 'Conversation actions').click();
  await button(page, 'Block user').click();
  await expect(page.getByText('Block this user?')).toBeVisible();
  // The first "Block user" opened the question; this one confirms it.
  await button(page, 'Block user').click();
  await expect(field(page)).not.toBeEditable();

  // Loads the room afresh, so the lock has to come from the service and not from what the page
  // remembers.
  await openRoom(page);
  await expect(page.getByText('User blocked. You will no longer receive their direct messages.')).toBeVisible();
  await button(page, 'Conversation actions').click();
  await button(page, 'Unblock user').click();
  await send(page, 'Sorry, wrong button');
  await expect(bubble(page, 'Sorry, wrong button')).toBeVisible();
});

test('a collector without a conversation can be freed of a block too', async ({ page }) => {
  await signIn(page, 'mina');
  await page.goto(`/chat/new?targetUserId=${userIdOf('pushy_pete')}`);
  // Here `mina` is the one who blocked, so she is told to lift the block, unlike the blocked side,
  // which just can't write.
  await send(page, 'Peace?');
  await expect(toasts(page)).toContainText('Unblock this user before sending a message.');
  await button(page, 'Conversation actions').click();
  await button(page, 'Unblock user').click();
  // Nothing is typed again: the refused text has stayed in the field.
  await button(page, 'Send message').click();
  await expect(bubble(page, 'Peace?')).toBeVisible();
});

test('a message is reported once; the second report is refused with its own text', async ({ page }) => {
  await signIn(page, 'jun');
  await openRoom(page);
  // One message holds both texts. The question finds its bubble, and the greeting is the spot to
  // press.
  const message = bubble(page, 'Which group got you?').getByText('Welcome!');
  const report = async () => {
    await button(page, 'Report').click();
    // A reason has to be chosen before the report can be sent.
    await expect(button(page, 'Submit report')).toBeDisabled();
    await page.getByRole('radio', { name: 'Spam or scam' }).click();
    await button(page, 'Submit report').click();
  };

  await longPress(message, button(page, 'Report'));
  await report();
  await expect(toasts(page)).toContainText('Report submitted');
  await expect(page.getByRole('dialog')).toBeHidden();
  // The second time the menu is opened with a right click instead of a long press, so both ways
  // are covered.
  await message.click({ button: 'right' });
  await report();
  await expect(page.getByText('A pending report already exists for this message.')).toBeVisible();
  // An array must match in length too, so this also proves that the refused report wasn't stored.
  expect(await (await page.request.get('/dev/reports')).json()).toMatchObject([{ reason: 'spam-or-scam' }]);
});
