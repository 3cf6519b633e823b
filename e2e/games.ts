import type { Page } from '@playwright/test';
import { DAY } from '../service/days';
import { test } from './fixtures';

/** A round's right album or member, or all its albums from the oldest on. */
export const readSolution = async (page: Page, roundId: string) =>
  (await (await page.request.get(`/dev/solutions/${roundId}`)).json()) as string[];

/** Midnight UTC ends the challenge that is being played: a test that could run into it begins after it. */
export async function waitOutMidnight(page: Page): Promise<void> {
  const { timeout } = test.info();
  const untilMidnight = DAY - (Date.now() % DAY);
  if (untilMidnight >= timeout) return;
  test.setTimeout(timeout + untilMidnight);
  await page.waitForTimeout(untilMidnight);
}
