/*
 * Follows feedback tickets through the two places that show them, the ticket pages and the chat.
 * The tests act as the collector in the browser, while the team's answers and the closing are made
 * directly through the service. One conversation is carried from its first message to its end, and
 * further tests cover double taps and failing requests. The number of tickets and replies matters
 * as much as their text, as the tests start from the seeded state.
 */
import type { Page } from '@playwright/test';
import { ticketIdOf } from '../service/rest/feedback/sampleData';
import { connected } from './chatSocket';
import { expect, signIn, test } from './fixtures';
import { button, goBack } from './locators';

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
/**
 * Hidden elements are left out because a screen that is not in front may hold the same words, and
 * an expectation on one element fails when two match.
 */
const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true });

test('ticket page, inbox and room agree from the first message to the closing', async ({ page, service }) => {
  await signIn(page, 'linus');
  await page.goto('/chat');
  await button(page, 'Open my feedback tickets').click();
  await expect(text(page, 'No tickets yet')).toBeVisible();
  await button(page, 'New ticket').click();
  await page.getByRole('radio', { name: 'Data' }).click();
  await field(page, 'Subject').fill('  A wrong year ');
  await field(page, 'Message').fill('   ');
  await expect(button(page, 'Send')).toBeDisabled();
  await field(page, 'Message').fill('Wintering came out a year later.');
  await button(page, 'Send').click();
  await expect(text(page, 'Data - Pending')).toBeVisible();
  // The id is in the address only once the ticket's page has opened, which the expectation above
  // waits for.
  const ticketId = page.url().split('/').at(-1)!;

  await service.answerTicket(ticketId, { content: 'Which edition do you have?' });
  await goBack(page);
  await button(page, /^A wrong year Answered/).click();
  await expect(text(page, 'Which edition do you have?')).toBeVisible();
  await field(page, 'Message').fill('The first one.');
  await button(page, 'Send message').click();
  await expect(text(page, 'Data - Pending')).toBeVisible();
  await expect(field(page, 'Message')).toHaveValue('');

  await goBack(page);
  await goBack(page);
  // The chat has words of its own for the same states: a ticket that is Pending on its page is
  // Open here, and one that is Answered there is Replied here.
  await connected(page, () => button(page, /, Open, You: The first one\.$/).click());
  await expect(text(page, 'Ticket status: Open')).toBeVisible();
  await service.answerTicket(ticketId, { content: 'Corrected, thank you!' });
  await expect(text(page, 'Corrected, thank you!')).toBeVisible();
  await expect(text(page, 'Ticket status: Replied')).toBeVisible();
  await expect(button(page, 'Conversation actions')).toBeHidden();

  await service.answerTicket(ticketId, { status: 'closed' });
  // `fill` needs an editable field, so the room must still accept text after the closing. Closed
  // appears once the message has been sent, and the field is locked from then on.
  await field(page, 'Message').fill('One more thing');
  await button(page, 'Send message').click();
  await expect(text(page, 'Ticket status: Closed')).toBeVisible();
  await expect(field(page, 'Message')).not.toBeEditable();
  await goBack(page);
  await expect(button(page, /, Closed, /)).toBeVisible();
  await button(page, 'Open my feedback tickets').click();
  await button(page, /^A wrong year Closed/).click();
  await expect(text(page, 'This ticket is closed. You can no longer send messages.')).toBeVisible();
  await expect(field(page, 'Message')).toBeHidden();
});

test('a double tap opens one ticket and sends one reply', async ({ page }) => {
  // Both within one task, as on a phone too busy to draw in between.
  const tapTwice = (name: string) =>
    button(page, name).evaluate((element: HTMLElement) => {
      element.click();
      element.click();
    });
  await signIn(page, 'linus');
  await page.goto('/feedback/new');
  await field(page, 'Subject').fill('A wrong year');
  await field(page, 'Message').fill('Wintering came out a year later.');
  await tapTwice('Send');
  // No topic was chosen in this test, so the ticket gets the preselected one, Bug.
  await expect(text(page, 'Bug - Pending')).toBeVisible();
  await field(page, 'Message').fill('In December.');
  await tapTwice('Send message');
  await expect(field(page, 'Message')).toHaveValue('');

  await expect(text(page, 'In December.')).toHaveCount(1);
  // A second ticket could exist without showing on this page, so the service is asked. Linus
  // starts with none, which makes one the right number.
  expect(await (await page.request.get('/api/users/feedback-tickets')).json()).toHaveLength(1);
});

test('a failed load offers Retry, a failed reply keeps its text, a sent one shows', async ({ page, service }) => {
  await signIn(page, 'mina');
  await service.rule({ path: '/api/users/feedback-tickets', status: 400, body: { message: 'Not right now' } });
  await page.goto('/settings');
  await button(page, /^Feedback/).click();
  await expect(text(page, 'Not right now')).toBeVisible();
  await service.clearRules();
  await button(page, 'Retry').click();
  await button(page, /^Two cards of Marble Run/).click();
  await expect(page).toHaveURL(`/feedback/${ticketIdOf('answered')}`);

  await service.rule({ path: '/api/users/feedback-tickets/*/messages', status: 500 });
  await field(page, 'Message').fill('The photobook version');
  await button(page, 'Send message').click();
  await expect(page.getByRole('status')).toContainText('Unable to send message');
  // The text must survive the failure, since the second attempt below sends it without typing it
  // again.
  await expect(field(page, 'Message')).toHaveValue('The photobook version');

  await service.clearRules();
  // Now the message gets through, but loading the ticket again fails. The sent text can therefore
  // not come from a fresh load of the ticket.
  await service.rule({ path: '/api/users/feedback-tickets/*', method: 'GET', status: 400 });
  await button(page, 'Send message').click();
  await expect(field(page, 'Message')).toHaveValue('');
  await expect(text(page, 'The photobook version')).toBeVisible();
});
