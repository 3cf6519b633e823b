/*
 * Plays the daily challenge of three rounds through the page, with right, wrong, late and lost
 * answers, and checks the verdicts, the score and the ranks. findAnswers matches the round on
 * screen with the service's record of it, so that a test can choose to be right or wrong. It needs
 * a run that startChallenge has begun. Verdicts are looked up in the texts collected since before
 * the page opened, not on the screen.
 */
import type { Page } from '@playwright/test';
import type { DailyChallengeAttempt } from '@/domain/records/games';
import { expectAccessible } from './accessibility';
import { expect, signIn, test } from './fixtures';
import { readSolution, waitOutMidnight } from './games';
import { button } from './locators';
import { takeSeenTexts, watchTexts } from './seenTexts';

const CHALLENGE = '/api/gamification/daily-challenge';

/**
 * Without a duration the field is missing from the JSON, because undefined values are left out.
 */
const beginNextChallenge = (page: Page, roundDurationMs?: number) =>
  page.request.post('/dev/daily-challenge/next', { data: { roundDurationMs } });

async function startChallenge(page: Page) {
  await signIn(page, 'jun');
  await page.goto('/games');
  await button(page, /Play today/).click();
  await button(page, "Start today's challenge").click();
}

/** Waits for a round, and gives the buttons of the member shown and of another. */
async function findAnswers(page: Page, roundNumber: number) {
  await expect(page.getByText(`Round ${roundNumber}/3`)).toBeVisible();
  // Start is called again in the middle of a run to read the attempt, whose rounds the page is
  // playing. Round 1 is rounds[0].
  const started = await page.request.post(`${CHALLENGE}/start`, { headers: { Origin: new URL(page.url()).origin } });
  const { id = '', choices = [] } = ((await started.json()) as DailyChallengeAttempt).rounds[roundNumber - 1] ?? {};
  const [shown] = await readSolution(page, id);
  // Finds the first choice whose being right equals the wish: with b shown and the choices a, b
  // and c, right gives b and wrong gives a.
  const pick = (isRight: boolean) =>
    button(page, choices.find(({ memberId }) => (memberId === shown) === isRight)?.name ?? '');
  return { right: pick(true), wrong: pick(false) };
}

/**
 * parseInt takes the leading digits and ignores a unit after them.
 */
const readSeconds = async (page: Page) => Number.parseInt(await page.getByRole('timer').innerText());

/** A verdict is gone after 1.3 seconds, sooner than a busy machine may get to look for it. */
async function findVerdict(page: Page, verdict: RegExp) {
  // The texts of all polls are strung together, so a verdict that was collected early is not lost.
  // The result holds the match and its groups: for "+850 points. It was" the second element is
  // 850.
  let seen = '';
  await expect.poll(async () => (seen += await takeSeenTexts(page))).toMatch(verdict);
  return verdict.exec(seen) ?? [];
}

test.beforeEach(async ({ page }) => {
  await waitOutMidnight(page);
  await watchTexts(page);
});

test('a right, a wrong and a timed-out round end in score and ranks, without a second try', async ({ page }) => {
  // The clock has to be replaced before the page loads, or its timers would not follow the jump
  // below.
  await page.clock.install();
  await startChallenge(page);
  await (await findAnswers(page, 1)).right.click();
  const [, points] = await findVerdict(page, /\+(\d+) points\. It was/);
  await (await findAnswers(page, 2)).wrong.click();
  await findVerdict(page, /Not this time/);
  await expect(page.getByText('Round 3/3')).toBeVisible();
  // The jump is longer than a round and comes only after round 3 is on screen, so it is this round
  // that runs out.
  await page.clock.fastForward(21_000);
  await findVerdict(page, /Time!/);

  await expect(page.getByText('1/3 correct')).toBeVisible();
  // Only the first round was right, so its points are the whole score.
  await expect(page.getByText(`Total score${points}`)).toBeVisible();
  await expect(page.getByText(/^#\d+$/)).toHaveCount(2);
  await expectAccessible(page);

  await button(page, 'Go back').click();
  await expect(button(page, /Completed today/)).toContainText(`${points} pts locked in`);
  await expect(page.getByRole('listitem')).toContainText('Daily Challenge');
  await page.goto('/');
  await button(page, /Completed today/).click();
  await expect(page.getByText("You already completed today's ranked attempt.")).toBeVisible();
});

test('the clock runs on while the player is away', async ({ page }) => {
  await startChallenge(page);
  const before = await readSeconds(page);
  await button(page, 'Go back').click();
  await page.waitForTimeout(2000);
  await button(page, /Resume your run/).click();
  await button(page, 'Resume challenge').click();
  const after = await readSeconds(page);
  // With 18 seconds before, at most 16 may be left after the two seconds away. More than 0 shows
  // that the round itself is still running.
  expect(after).toBeLessThanOrEqual(before - 2);
  expect(after).toBeGreaterThan(0);
});

test('answers whose replies are lost count once, and a failing status ends no round', async ({ page, service }) => {
  // The browser itself sends again on a connection that it has used before, so all replies go missing for a while.
  const loseReplies = () => service.rule({ path: `${CHALLENGE}/rounds/*/answer`, drop: 'after' });
  await startChallenge(page);
  const first = await findAnswers(page, 1);
  await loseReplies();
  await service.rule({ path: `${CHALLENGE}/status`, status: 400 });
  await first.right.click();
  await expect(page.getByText('Could not submit your answer.')).toBeVisible();
  await service.clearRules();
  // The other button is pressed now and the verdict still gives points: the first answer had
  // counted although its reply was lost, and the second does not replace it.
  await first.wrong.click();
  await findVerdict(page, /points\. It was/);
  await (await findAnswers(page, 2)).wrong.click();

  const last = await findAnswers(page, 3);
  await loseReplies();
  // A failing leaderboard may cost the rank but not the score.
  await service.rule({ path: `${CHALLENGE}/leaderboard/daily`, status: 400 });
  await last.right.click();
  // Two right answers, of 500 to 1000 points each.
  await expect(page.getByText(/^Total score(1\d{3}|2000)$/)).toBeVisible();
  await expect(page.getByText('Daily rankUnavailable')).toBeVisible();
});

test('an answer that gets lost on its way is sent again while the clock runs', async ({ page }) => {
  await startChallenge(page);
  const { right } = await findAnswers(page, 1);
  // The first request is swallowed and later ones pass. There is only one click, so the page
  // itself has to send the answer again.
  await page.route(`${CHALLENGE}/rounds/*/answer`, () => {}, { times: 1 });
  await right.click();
  await findVerdict(page, /points\. It was/);
});

test('a new challenge in mid-round leads to its intro', async ({ page }) => {
  await startChallenge(page);
  const { right } = await findAnswers(page, 1);
  // The new challenge replaces the one in play before the answer is given. Its 12,500 ms appear in
  // the intro as 13s, rounded up, which shows that the intro belongs to the new one.
  await beginNextChallenge(page, 12_500);
  await right.click();
  await expect(button(page, "Start today's challenge")).toBeVisible();
  await expect(page.getByText('13s')).toBeVisible();
  await expect(page.getByText('Could not submit your answer.')).toBeHidden();
});
