/*
 * Runs the app in German, Korean and Polish and fails when a recorded frame shows a line of
 * English that the language has its own words for. Recording starts before the first page load,
 * and each check takes the frames gathered since the last take, so the place of a check decides
 * what it covers. One test gets the language from the device, the other picks it in the settings.
 */
import type { Page } from '@playwright/test';
import { flattenTexts } from '@/locales/checks/flatten';
import { texts as de } from '@/locales/de';
import { texts as en } from '@/locales/en';
import { texts as ko } from '@/locales/ko';
import { texts as pl } from '@/locales/pl';
import { expect, signIn, test } from './fixtures';
import { takeSeenFrames, watchTexts } from './seenTexts';

const english = new Set(flattenTexts(en).values());

const languages = [
  { locale: 'de-DE', name: 'Deutsch', texts: flattenTexts(de) },
  { locale: 'ko-KR', name: '한국어', texts: flattenTexts(ko) },
  { locale: 'pl-PL', name: 'Polski', texts: flattenTexts(pl) },
];

/**
 * Finds tabs that lie hidden under another screen too, so that a test can see them change language
 * while the settings cover them.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true, includeHidden: true });

/** Expects that since the last call no frame showed an English text that the language has words of its own for. */
async function expectNoEnglish(page: Page, texts: Map<string, string>) {
  const frames = await takeSeenFrames(page);
  const lines = frames.filter((text) => !text.startsWith('[splash]')).flatMap((text) => text.split('\n'));
  // A text that both languages share is allowed: were "Album" among the German texts as well, it
  // would leave this set. Whole lines are compared, so an English word inside a longer line goes
  // unnoticed.
  const foreign = english.difference(new Set(texts.values()));
  // With no recorded lines at all, the next check would pass without having looked at anything.
  expect(lines).not.toEqual([]);
  expect(lines.filter((line) => foreign.has(line))).toEqual([]);
}

for (const { locale, name, texts } of languages) {
  const text = (key: string) => texts.get(key) ?? key;

  test.describe(`on a device in ${name}`, () => {
    test.use({ locale });

    test('the first start and the next one show nothing in English', async ({ page }) => {
      await watchTexts(page);
      await page.goto('/');
      await expect(page.getByText(text('discovery.scenes.0.title'))).toBeVisible();
      await expectNoEnglish(page, texts);

      await page.getByRole('button', { name: text('discovery.skip') }).click();
      await page.reload();
      await expect(page.getByText(text('auth.entry.title'))).toBeVisible();
      await expectNoEnglish(page, texts);
    });
  });

  test(`${name}, once chosen, is on every open screen and stays`, async ({ page }) => {
    await watchTexts(page);
    await signIn(page, 'mina');
    await page.goto('/settings');
    await page.getByRole('combobox', { name: 'Language' }).click();
    await expect(tab(page, 'Library')).toBeAttached(); // the tabs are open below the settings

    await page.getByRole('option', { name }).click();
    await expect(page.getByRole('heading', { name: text('settings.title'), exact: true })).toBeVisible();
    await expect(tab(page, text('library'))).toHaveCount(1);
    // Drops the frames up to here, since they still hold the English screens from before the
    // choice.
    await takeSeenFrames(page);

    await page.getByRole('button', { name: text('a11y.goBack') }).click();
    await expect(page).toHaveURL('/');
    await expect(tab(page, text('library'))).toBeVisible();
    await expectNoEnglish(page, texts);

    await page.reload();
    await expect(tab(page, text('library'))).toBeVisible();
    await expectNoEnglish(page, texts);
  });
}
