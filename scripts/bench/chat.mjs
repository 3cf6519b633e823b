/*
 * Measures scrolling up through the longest conversation, then the time a new message takes from
 * one collector's window to another's. The history is measured in stretches, one
 * `measureScrolling` call each, whose blank frames are added up. For the delivery a second
 * collector signs in, and both have the same room open while one sends and the other watches.
 */
import { measureScrolling } from './lib/scrolling.mjs';
import { median, medianOf } from './lib/time.mjs';

export const title = 'Chat';

const item = '[data-testid=timeline-item]';

async function openRoom(page, conversationId) {
  // Both waits begin together, since a socket opened during the navigation would be missed by a
  // wait that starts after it.
  await Promise.all([page.waitForEvent('websocket'), page.goto(`/chat/${conversationId}`)]);
  await page.locator(item).first().waitFor();
}

/** Scrolls up to the first message; at the top of each page it waits for the next, as a reader would. */
async function scrollHistory(page) {
  const stretches = [];
  const list = await page
    .locator(item)
    .first()
    .evaluateHandle((element) => element.closest('[tabindex="0"]'));
  const isAtStart = () => list.evaluate((element) => element.textContent.includes('Hi! Is that binder'));
  while (!(await isAtStart())) {
    // A stretch ends within 300 pixels of the top, or after 600 frames, which is 36,000 pixels.
    stretches.push(await measureScrolling(page, { item, pixelsPerFrame: -60 }));
    if (await isAtStart()) break;
    // This covers what the stretch left, so the list reaches its top. Older messages put in above
    // then push `scrollTop` past 300 again, which is what the wait below looks for. After a
    // stretch cut off by its frame limit the wait can end at once, and the next one goes on from
    // there.
    await list.evaluate((element) => element.scrollBy(0, -300));
    await page.waitForFunction(
      (element) => element.scrollTop > 300 || element.textContent.includes('Hi! Is that binder'),
      list,
    );
  }
  return stretches;
}

/** Both pages read the same clock. */
async function timeDelivery(sender, reader, text) {
  await sender.getByRole('textbox').fill(text);
  // The capturing listener notes the moment the button is released, before the app's own handlers
  // on the page's elements run.
  await sender.evaluate(() =>
    addEventListener('pointerup', () => (globalThis.sentAt = Date.now()), { capture: true, once: true }),
  );
  // Starts watching before the click and is awaited only after it. The condition gives the time
  // itself once the text is there, so the reader's own page takes the reading.
  const shown = reader.waitForFunction((words) => document.body.textContent.includes(words) && Date.now(), text);
  await sender.getByRole('button', { name: 'Send message' }).click();
  const milliseconds = (await (await shown).jsonValue()) - (await sender.evaluate(() => globalThis.sentAt));
  await sender.waitForFunction(() => document.querySelector('textarea').value === '');
  return milliseconds;
}

export async function measure(bench) {
  const service = await bench.startService();
  const [{ conversationId }] = service.select(
    'select conversationId from message group by conversationId order by count(*) desc limit 1',
  );
  const mina = await bench.signIn(service);
  await openRoom(mina, conversationId);
  const stretches = await scrollHistory(mina);

  const bea = await bench.signIn(service, 'binder-bea');
  // The scroll left mina at the oldest messages, so she opens the room anew.
  await Promise.all([openRoom(mina, conversationId), openRoom(bea, conversationId)]);
  // The run number makes each text new; a repeated one would be found at once from the run before.
  const delivery = await medianOf(7, (run) => timeDelivery(bea, mina, `Parcel number ${run}`));

  const blankFrames = stretches.reduce((sum, stretch) => sum + stretch.blankFrames, 0);
  // A stretch without frames has an undefined median, which would upset the sorting.
  const frameTimes = stretches.map(({ medianFrameMs }) => medianFrameMs).filter(Boolean);
  return [
    { figure: 'blank frames through 2,000 messages', value: blankFrames, unit: 'frames', limit: 0 },
    { figure: 'median frame of that scroll', value: median(frameTimes), unit: 'ms', limit: 20 },
    { figure: 'from Send to the bubble in the other window', value: delivery, unit: 'ms', limit: 200 },
  ];
}
