import { binderIdOf } from '../service/rest/binders/sampleData';
import { conversationIdOf } from '../service/rest/chat/sampleData';
import { popularCardId } from '../service/rest/collection/sample/popularCard';
import { ticketIdOf } from '../service/rest/feedback/sampleData';
import { goalIdOf } from '../service/rest/goals/sampleData';
import { specialCardIds } from '../service/rest/photocards/sample/specialCards';
import { requestIdOf } from '../service/rest/trading/sample/requests';
import { userIdOf } from '../service/sampleData/collectors';
import { expectAccessible } from './accessibility';
import { expect, signIn, test } from './fixtures';

interface Screen {
  path: string;
  /** A text that is there once the screen has its content. */
  shows: string | RegExp;
  /** Who looks at it; null for a guest. Mina when absent. */
  user?: string | null;
  /** The name of a control to press first, which opens a sheet, a dialog or a list. */
  press?: string | RegExp;
}

/** Every built screen has a row. */
const screens: Screen[] = [
  { path: '/auth-entry', user: null, shows: 'Skip' },
  { path: '/auth-entry', user: null, press: 'Skip', shows: 'Turn every photocard into a collection you love' },
  { path: '/login', user: null, shows: 'Continue with Google' },
  { path: '/register', user: null, shows: 'Continue with Google' },
  { path: '/forgot-password', user: null, shows: /reset/i },
  { path: '/reset-password?token=abc', user: null, shows: /password/i },
  { path: '/username-setup?newAccount=true', shows: /username/i },
  { path: '/welcome', shows: 'Next' },
  { path: '/artist-selection', shows: 'Aurora' },
  { path: '/', shows: 'Thaw' },
  { path: '/activity', shows: 'followed you' },
  { path: '/explore', shows: / • / },
  { path: '/recent-additions', shows: / • / },
  { path: `/photocards/${specialCardIds.sixPobs}`, user: 'jun', shows: 'Community Activity' },
  { path: '/search', shows: 'Foxlight' },
  { path: '/search-catalog/artists', shows: 'Foxlight' },
  { path: '/search-catalog/profiles', shows: 'Following' },
  { path: '/library', shows: 'Top loaders' },
  { path: '/library', press: 'Foxlight, all seasons', shows: 'Page 1 of 6' },
  { path: '/goals', shows: 'The whole moon' },
  { path: '/goals/new', shows: / • / },
  { path: `/goals/${goalIdOf('The whole moon')}`, shows: 'Missing cards' },
  { path: `/goals/${goalIdOf('The whole moon')}/want`, shows: 'Open card 1' },
  { path: `/goals/${goalIdOf('The whole moon')}/matches`, shows: 'Prepare a request' },
  { path: '/trading', shows: 'Prepare a request' },
  { path: '/trading', user: 'jun', press: 'Before you activate', shows: 'does not verify people' },
  { path: '/trading/requests', shows: 'Awaiting response' },
  { path: `/trading/requests/${requestIdOf('pending-received')}`, shows: 'Accept this version' },
  { path: `/trading/requests/new?candidateId=${userIdOf('annika')}`, press: 'You offer', shows: 'Before sending' },
  { path: `/trading/safety?requestId=${requestIdOf('accepted-sent')}`, shows: 'Submit report' },
  { path: '/settings/trading', shows: 'Pause matching' },
  { path: '/binders/create', shows: 'I have this binder at home' },
  { path: `/binders/settings?binderId=${binderIdOf('mina', 'Top loaders')}`, shows: 'I have this binder at home' },
  { path: '/artists/foxlight', shows: 'Moderator · Maintainer' },
  { path: '/artists/hexa-pier', press: 'Sort', shows: 'Youngest first' },
  { path: '/albums/foxlight-wintering', shows: 'Photobook ver.' },
  { path: '/albums/foxlight-wintering', press: 'Filter', shows: 'POB only' },
  { path: '/albums/foxlight-lantern-hour', press: 'Owned', shows: 'Version not specified' },
  { path: '/members/nari', shows: 'Marble Run' },
  { path: '/members/nari', press: 'Filter', shows: 'Album · ' },
  { path: '/members/nari', press: 'Report', shows: 'Incorrect information' },
  { path: '/labels/blue-hour-music', shows: 'DISBANDED' },
  { path: '/scan/detail?itemId=unknown', shows: 'Not found' },
  { path: '/scan/propose', shows: 'Not found' },
  { path: '/scan/contribute', shows: 'Not found' },
  { path: '/scan', shows: 'Scan your photocards' },
  { path: '/scan/proposals', shows: 'Patchwork' },
  { path: '/scan/catalogue-proposal', shows: 'Pre-order bonus' },
  { path: '/scan/catalogue-proposal?resource=artist&entry=selector&query=Fox', shows: 'Possible matches' },
  { path: '/scan/catalogue-proposal?resource=member&editId=nubi', shows: 'Vocalist' },
  { path: '/scan/catalogue-proposal?resource=album&editId=patchwork', shows: 'Add version' },
  { path: `/photocards/${specialCardIds.sixPobs}/edit-proposal`, shows: 'Replace front image' },
  { path: '/chat', shows: 'Replied' },
  { path: `/chat/${conversationIdOf('annika')}`, shows: 'I am not jealous at all' },
  { path: `/photocards/${specialCardIds.sixPobs}`, user: 'jun', press: 'Send by message', shows: '@mina' },
  { path: '/profiles/mina', shows: 'Top loaders' },
  { path: '/profiles/mina', press: 'Show my QR code', shows: 'Share image' },
  { path: '/profiles/holo_hana', shows: 'Trading request' },
  { path: '/profiles/mina?tab=achievements', shows: 'The Archivist' },
  { path: '/profiles/mina?tab=achievements', press: 'The Archivist', shows: 'Rookie' },
  { path: '/profiles/mina/follows', shows: /^@/ },
  { path: '/profiles/natsumi/collection', shows: / • / },
  { path: `/photocards/${popularCardId}/community/have`, shows: /^@/ },
  { path: '/games', shows: 'Recent attempts' },
  { path: '/games', press: /Put catalogue releases/, shows: 'Catalogue scope' },
  { path: '/daily-challenge', shows: 'Guess the member' },
  { path: '/daily-challenge', user: 'jun', press: "Start today's challenge", shows: 'Round 1/3' },
  { path: '/feedback', shows: 'A shelf for empty binders' },
  { path: '/feedback/new', shows: '0/2000' },
  { path: `/feedback/${ticketIdOf('closed')}`, shows: 'Looks perfect now' },
  { path: '/settings', shows: '@mina' },
  { path: '/settings', press: 'Delete my account', shows: 'Cancel' },
  { path: '/settings', press: /language/i, shows: 'Deutsch' },
  { path: '/settings/notifications', shows: 'Daily Challenge reminder' },
  { path: '/settings/icon', shows: 'Gold Member' },
  { path: '/settings/patch-notes', press: /^0\.9\.0/, shows: 'Trading is here' },
  { path: '/settings/account', shows: 'keep your account secure' },
  { path: '/settings/account/profile', shows: 'Foxlight' },
  { path: '/settings/account/username', shows: 'already your username' },
  { path: '/settings/account/password', shows: 'Update password' },
  { path: '/settings/sessions', shows: 'Current session' },
  { path: '/settings/offline', user: 'linus', shows: '0.0 MB' },
  { path: '/gallery?section=sheet', press: 'Open a sheet with a form', shows: 'Leave a note' },
  { path: '/gallery?section=sheet', press: 'Open a sheet with a long list', shows: 'Long list' },
  { path: '/gallery?section=country', press: 'Any country or none', shows: 'Afghanistan' },
  { path: '/gallery?section=select', press: 'Next page', shows: 'Loading...' },
  { path: '/gallery?section=select', press: 'First load', shows: 'Loading options' },
  { path: '/gallery?section=date', press: 'Debut date', shows: 'March 5, 2024' },
];

for (const { path, shows, user = 'mina', press } of screens) {
  test(`${path}${press ? ` after ${press}` : ''} has no serious fault of accessibility`, async ({ page }) => {
    if (user) await signIn(page, user);
    await page.goto(path);
    if (press) {
      const control = page.getByRole('button', { name: press }).or(page.getByRole('combobox', { name: press }));
      await control.first().click();
    }
    await expect(page.getByText(shows).filter({ visible: true }).first()).toBeVisible();
    await expectAccessible(page);
  });
}

test('the light theme is readable on a system that is dark', async ({ page }) => {
  await page.emulateMedia({ colorScheme: 'dark' });
  await signIn(page, 'jun');
  await page.goto('/settings');
  await page.getByRole('button', { name: /^Switch to light/ }).click();
  const logout = page.getByRole('button', { name: 'Logout' });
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
    await expect(page.getByText('yellow', { exact: true })).toBeInViewport();
    await expect(page.locator(`.t_${colorScheme}`).first()).toBeAttached();
    await expectAccessible(page);
  });
}
