/*
 * Checks that a repeated send keeps its first id when just the blanks around the note differ, and
 * that another note or recipient takes a new one.
 */
import { getPhotocardSendIntent, resolvePhotocardSendAttempt } from './sendAttempt';

test.each([
  ['jun', ' For you ', 'first'],
  ['jun', 'For you!', 'fresh'],
  ['sora', 'For you', 'fresh'],
])('sending again to %s with "%s" takes the %s id', (recipientId, note, id) => {
  const previous = { clientMessageId: 'first', intent: getPhotocardSendIntent('card', 'jun', 'For you') };
  const intent = getPhotocardSendIntent('card', recipientId, note);
  expect(resolvePhotocardSendAttempt(previous, intent, () => 'fresh').clientMessageId).toBe(id);
});
