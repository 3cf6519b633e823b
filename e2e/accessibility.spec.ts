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
  { path: '/auth-entry', user: null, shows: 'Turn every photocard into a collection you love' },
  { path: '/login', user: null, shows: 'Continue with Google' },
  { path: '/register', user: null, shows: 'Continue with Google' },
  { path: '/forgot-password', user: null, shows: /reset/i },
  { path: '/reset-password?token=abc', user: null, shows: /password/i },
  { path: '/username-setup?newAccount=1', shows: /username/i },
  { path: '/welcome', shows: 'Next' },
  { path: '/artist-selection', shows: 'Aurora' },
  { path: '/', shows: 'Library' },
  { path: '/settings', shows: '@mina' },
  { path: '/settings', press: 'Delete my account', shows: 'Cancel' },
  { path: '/settings', press: /language/i, shows: 'Deutsch' },
  { path: '/gallery', shows: 'Colour schemes' },
  { path: '/gallery?section=sheet', press: 'Open a sheet with a form', shows: 'Leave a note' },
  { path: '/gallery?section=sheet', press: 'Open a sheet with a long list', shows: 'Long list' },
  { path: '/gallery?section=country', press: 'Any country or none', shows: 'Afghanistan' },
  { path: '/gallery?section=select', press: 'Next page', shows: 'Loading...' },
  { path: '/gallery?section=select', press: 'First load', shows: 'Loading options' },
  { path: '/gallery?section=date', press: 'Debut date', shows: 'March 2024' },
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
