/*
 * Declares one test per screen, which opens an address as a collector or a guest, presses at most
 * one control, waits for a text and hands the page to expectAccessible. The screens come from two
 * lists, the visits of the route table and the states written out below, joined before the loop
 * that declares the tests. The tests at the end fix the colours first: the light theme on a dark
 * system, then the gallery in both schemes. In each of them the wait stands before the check,
 * because a half-loaded page has too little on it to fail.
 */
import { ticketIdOf } from '../service/rest/feedback/sampleData';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { userIdOf } from '../service/sampleData/collectors';
import { expectAccessible } from './accessibility';
import { expect, signIn, test } from './fixtures';
import { addressOf, visits } from './routeTable';

interface Screen {
  /**
   * May carry a query. Path and `press` together make the title of the test, and Playwright
   * refuses two tests of one title in a file, so a path that occurs twice needs a different
   * `press`.
   */
  path: string;
  /** A text that is there once the screen has its content. */
  shows: string | RegExp;
  /** Who looks at it; null for a guest. Mina when absent. */
  user?: string | null;
  /** The name of a control to press first, which opens a sheet, a dialog or a list. */
  press?: string | RegExp;
}

/** What the table of routes doesn't open: sheets, other states, and what other collectors see. */
const furtherScreens: Screen[] = [
  { path: '/auth-entry', user: null, press: 'Skip', shows: 'Turn every photocard into a collection you love' },
  { path: '/search-catalog/profiles', shows: 'Following' },
  { path: '/library', press: 'Foxlight, all seasons', shows: 'Page 1 of 6' },
  { path: '/trading', user: 'jun', press: 'Before you activate', shows: 'does not verify people' },
  { path: `/trading/requests/new?candidateId=${userIdOf('annika')}`, press: 'You offer', shows: 'Before sending' },
  { path: '/artists/hexa-pier', press: 'Sort', shows: 'Youngest first' },
  { path: '/albums/foxlight-wintering', press: 'Filter', shows: 'POB only' },
  { path: '/albums/foxlight-lantern-hour', press: 'Owned', shows: 'Version not specified' },
  { path: '/members/nari', press: 'Filter', shows: 'Album · ' },
  { path: '/members/nari', press: 'Report', shows: 'Incorrect information' },
  { path: '/scan/catalogue-proposal', shows: 'Pre-order bonus' },
  { path: '/scan/catalogue-proposal?resource=artist&entry=selector&query=Fox', shows: 'Possible matches' },
  { path: '/scan/catalogue-proposal?resource=member&editId=nubi', shows: 'Vocalist' },
  { path: '/scan/catalogue-proposal?resource=album&editId=patchwork', shows: 'Add version' },
  { path: `/photocards/${specialCardIds.sixPobs}`, user: 'jun', press: 'Send by message', shows: '@mina' },
  { path: '/profiles/mina', press: 'Show my QR code', shows: 'Share image' },
  { path: '/profiles/holo_hana', shows: 'Trading request' },
  { path: '/profiles/mina?tab=achievements', shows: 'The Archivist' },
  { path: '/profiles/mina?tab=achievements', press: 'The Archivist', shows: 'Rookie' },
  { path: '/profiles/natsumi/collection', shows: / • / },
  { path: '/games', press: /Put catalogue releases/, shows: 'Catalogue scope' },
  { path: '/daily-challenge', user: 'jun', press: "Start today's challenge", shows: 'Round 1/3' },
  { path: `/feedback/${ticketIdOf('closed')}`, shows: 'Looks perfect now' },
  { path: '/settings', press: 'Delete my account', shows: 'Cancel' },
  { path: '/settings', press: /language/i, shows: 'Deutsch' },
  { path: '/settings/patch-notes', press: /^0\.9\.0/, shows: 'Trading is here' },
  { path: '/gallery?section=sheet', press: 'Open a sheet with a form', shows: 'Leave a note' },
  { path: '/gallery?section=sheet', press: 'Open a sheet with a long list', shows: 'Long list' },
  { path: '/gallery?section=country', press: 'Any country or none', shows: 'Afghanistan' },
  { path: '/gallery?section=select', press: 'Next page', shows: 'Loading...' },
  { path: '/gallery?section=select', press: 'First load', shows: 'Loading options' },
  { path: '/gallery?section=date', press: 'Debut date', shows: 'March 5, 2024' },
];

/**
 * A guest's visit gets null and not undefined, because the default in the loop below replaces only
 * undefined: null stays a guest, while an entry that leaves `user` out is opened as mina.
 */
const screens: Screen[] = [
  ...visits.map((visit) => ({ path: addressOf(visit), shows: visit.shows, user: visit.asGuest ? null : 'mina' })),
  ...furtherScreens,
];

for (const { path, shows, user = 'mina', press } of screens) {
  test(`${path}${press ? ` after ${press}` : ''} has no serious fault of accessibility`, async ({ page }) => {
    // Comes before the address is opened, so that the first load already belongs to the collector.
    if (user) await signIn(page, user);
    await page.goto(path);
    if (press) {
      // A name given as a string matches any part of a control's name, in any case, so several
      // controls can fit. `first` takes one of them, where a click on several would throw.
      const control = page.getByRole('button', { name: press }).or(page.getByRole('combobox', { name: press }));
      await control.first().click();
    }
    // Hidden elements are sorted out before `first` is applied. The other way round, a hidden
    // match that stands earlier in the page would be picked and the wait would run out.
    await expect(page.getByText(shows).filter({ visible: true }).first()).toBeVisible();
    await expectAccessible(page);
  });
}

test('the light theme is readable on a system that is dark', async ({ page }) => {
  // Set before the page loads, so that the app starts out dark and the light theme can only come
  // from the button.
  await page.emulateMedia({ colorScheme: 'dark' });
  await signIn(page, 'jun');
  await page.goto('/settings');
  await page.getByRole('button', { name: /^Switch to light/ }).click();
  const logout = page.getByRole('button', { name: 'Logout' });
  // Brings the button into the part of the page that is judged for contrast, and the next line
  // makes sure of it.
  await logout.scrollIntoViewIfNeeded();
  await expect(logout).toBeInViewport();
  await expectAccessible(page);
});

for (const colorScheme of ['light', 'dark'] as const) {
  test(`the ${colorScheme} gallery has no serious fault of accessibility`, async ({ page }) => {
    test.slow();
    await page.emulateMedia({ colorScheme });
    // Contrast is judged only for what isn't scrolled out of sight.
    await page.setViewportSize({ width: 360, height: 16_000 });
    await page.goto('/gallery');
    // Shows that the window is tall enough to hold this sample without scrolling.
    await expect(page.getByText('yellow', { exact: true })).toBeInViewport();
    // The class proves that the scheme has taken effect. Without this wait the dark run could
    // judge light colours and pass.
    await expect(page.locator(`.t_${colorScheme}`).first()).toBeAttached();
    await expectAccessible(page);
  });
}
