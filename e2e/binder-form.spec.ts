/*
 * Exercises the dialog that creates a binder and the one that changes its settings, with a service
 * that answers, fails or loses its answer. The tests sign in, prepare a binder through
 * createBinder where they need one, and act in the dialog. Success is judged by the request that
 * was sent or by readBinders, as the screen alone would not show a doubled save.
 */
import { createBinder, readBinders } from './binders';
import { expect, signIn, test } from './fixtures';

test('a binder is created as chosen, and a refusal costs nothing that was entered', async ({ page, service }) => {
  await signIn(page, 'jun');
  await page.goto('/binders/create');
  const form = page.getByRole('dialog', { name: 'New Binder' });
  const create = form.getByRole('button', { name: 'Create binder' });

  await expect(form.getByLabel('Binder name')).toBeFocused();
  // Blanks alone do not count as a name, so the button stays disabled.
  await form.getByLabel('Binder name').fill('   ');
  await expect(create).toBeDisabled();

  await form.getByLabel('Binder name').fill('  Tour cards ');
  await form.getByRole('radio', { name: /4 cards/ }).click();
  await form.getByRole('button', { name: 'Cover color 3' }).click();
  await form.getByRole('checkbox', { name: /I have this binder at home/ }).click();

  await service.rule({ method: 'POST', path: '/api/binders', status: 500, times: 1 });
  await create.click();
  await expect(form.getByRole('alert')).toHaveText('Failed to create binder');

  // The browser sends the request again by itself.
  await service.rule({ method: 'POST', path: '/api/binders', drop: 'after', times: 1 });
  await create.dblclick();
  await expect(page).not.toHaveURL(/binders\/create/);
  // An array has to match in length as well, so the refused attempt, the double press and the
  // repeated request together may leave one binder only. The name is stored without the blanks
  // around it.
  expect(await readBinders(page)).toMatchObject([
    { name: 'Tour cards', gridRows: 2, gridCols: 2, coverColor: '#ec4899', isPhysical: true },
  ]);
});

test('the settings send only what was changed, and stay open when the service fails', async ({ page, service }) => {
  await signIn(page, 'jun');
  // A colour that the form does not offer, so that none of its colour buttons appears pressed
  // below.
  const { id } = await createBinder(page, { coverColor: '#123456', isPhysical: true });
  await page.goto(`/binders/settings?binderId=${id}`);
  const form = page.getByRole('dialog', { name: 'Binder settings' });

  await expect(form.getByLabel('Binder name')).toHaveValue('Spares');
  await expect(form.getByRole('radio')).toHaveCount(0);
  await expect(form.getByRole('button', { pressed: true })).toHaveCount(0);
  await form.getByLabel('Binder name').fill('Doubles');
  await form.getByRole('checkbox', { checked: true }).click();

  // The save fails, and so does the read that follows it.
  await service.rule({ path: `/api/binders/${id}`, status: 429 });
  // Awaited from before the press, or a quick answer could be missed. The alert is checked only
  // after this failed read, which must neither remove it nor close the form.
  const reread = page.waitForResponse((answer) => answer.url().endsWith(id) && answer.request().method() === 'GET');
  await form.getByRole('button', { name: 'Save' }).click();
  await reread;
  await expect(form.getByRole('alert')).toHaveText('Could not save Binder settings. Try again.');

  await service.clearRules();
  const save = page.waitForRequest((request) => request.method() === 'PUT');
  await form.getByRole('button', { name: 'Save' }).click();
  // The colour was left alone and so is missing from the body; toEqual would fail if it were sent
  // along.
  expect((await save).postDataJSON()).toEqual({ name: 'Doubles', isPhysical: false });
  await expect(page).not.toHaveURL(/binders\/settings/);
});

test("a failed read can be retried; another collector's binder offers only the way back", async ({ page, service }) => {
  await signIn(page, 'linus');
  const { id } = await createBinder(page);
  // Replaces the session of linus, so the binder now belongs to somebody else.
  await signIn(page, 'jun');
  await service.rule({ path: `/api/binders/${id}`, status: 429, times: 1 });
  await page.goto(`/binders/settings?binderId=${id}`);
  const sheet = page.getByRole('dialog', { name: 'Binder settings' });

  await sheet.getByRole('button', { name: 'Retry' }).click();
  // The first failure was passing and offered Retry. The retried read gets the real refusal, which
  // no repetition would change, so the button has to go.
  await expect(sheet.getByRole('button', { name: 'Retry' })).toBeHidden();
  await expect(sheet.getByText('Oops!')).toBeVisible();
  await sheet.getByRole('button', { name: 'Back' }).click();
  await expect(page).not.toHaveURL(/binders\/settings/);
});
