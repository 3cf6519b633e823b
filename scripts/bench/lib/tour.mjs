import { timeTap } from './time.mjs';

const REST_MS = 500;

const tab = (name) => (page) => page.getByRole('tab', { name });
const button = (name) => (page) => page.getByRole('button', { name }).first();

/**
 * A round through the tabs and main pages as `mina`, from home to home. A stop is reached by a tap on `control` and
 * stands once it `shows` a text that only its content has; `back` is the number of pages to close after it.
 */
export const tour = [
  { name: 'Library', control: tab('Library'), shows: 'Top loaders' },
  { name: 'a binder', control: button('Foxlight, all seasons'), shows: 'Page 1 of 6', back: 1 },
  { name: 'Explore', control: tab('Explore'), shows: ' • ', within: '[data-testid=card]' },
  {
    name: 'the viewer',
    control: (page) => page.getByTestId('card').filter({ visible: true }).first(),
    shows: 'Community Activity',
    back: 1,
  },
  { name: 'Trading', control: tab('Trading'), shows: 'Prepare a request' },
  { name: 'Scan', control: tab('Scan'), shows: 'Scan your photocards' },
  { name: 'Games', control: tab('Games'), shows: 'Recent attempts' },
  { name: 'the search', control: button('Open search'), shows: 'Foxlight' },
  { name: 'an artist', control: button(/^Foxlight/), shows: 'Moderator · Maintainer', back: 2 },
  { name: 'the inbox', control: button(/^Messages/), shows: 'Replied' },
  { name: 'a conversation', control: button(/^Annika,/), shows: 'I am not jealous at all', back: 2 },
  { name: 'the activity', control: button(/^Notifications/), shows: 'followed you', back: 1 },
  { name: 'the profile', control: button(/^Open profile/), shows: 'Top loaders' },
  { name: 'the settings', control: button('Settings'), shows: 'Delete my account', back: 2 },
  { name: 'Home', control: tab('Home'), shows: 'Upcoming releases' },
];

/** Runs in the page. Screens that lie below the open one keep their texts, and don't count. */
function showsText(_tapped, { shows, within }) {
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const { data, parentElement } = texts.currentNode;
    if (!data.includes(shows) || !parentElement.closest(within)) continue;
    if (parentElement.checkVisibility() && !parentElement.closest('[inert], [aria-hidden=true]')) return true;
  }
  return false;
}

/** Goes to a stop, rests there and goes back as it says. Gives the milliseconds from the tap to the stop's content. */
export async function visit(page, { control, shows, within = 'body', back = 0 }) {
  const milliseconds = await timeTap(control(page), showsText, { shows, within });
  await page.waitForTimeout(REST_MS);
  for (let step = 0; step < back; step++) {
    await page.goBack();
    await page.waitForTimeout(REST_MS);
  }
  return milliseconds;
}
