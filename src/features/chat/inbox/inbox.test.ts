/*
 * Tests the inbox's plain functions without rendering anything: the age and preview of a row, the
 * merging of a message, and the choice of a conversation to write in. The rows come from
 * `createRow`, and each case states only the fields that matter to it. The texts go through the
 * app's real translations, so the expected words are those of the English texts.
 */
import { i18n } from '@/core/i18n/i18n';
import { createMessage } from '../testing';
import {
  type ConversationSummary,
  findConversationWith,
  mergeMessageIntoConversationList,
} from './conversationSummary';
import { getAgeLabel, getPreviewText } from './rowTexts';

const createRow = (id: string, fields: Partial<ConversationSummary> = {}): ConversationSummary => ({
  id,
  type: 'direct',
  isFeedbackConversation: false,
  partner: { id: 'jun', username: 'jun', displayName: 'Jun', image: null },
  lastMessageFromMe: false,
  unreadCount: 2,
  updatedAt: '2026-03-01T12:00:00.000Z',
  ...fields,
});

// The cases stand on both sides of each limit: 3599 s floor to 59 minutes, 3600 s are the 60 that
// make an hour, and 86 400 s are the 1440 minutes from which the date is shown. A time 30 s ahead
// gives -1 minute and still reads as now.
test.each([
  [-30, 'Just now'],
  [59, 'Just now'],
  [3599, '59 min'],
  [3600, '1 h'],
  [86_399, '23 h'],
  [86_400, '03/05/2026'],
])('a message of %i seconds ago is "%s" old', (seconds, label) => {
  // Without an offset, `Date.parse` takes this as local time, so the expected day doesn't depend
  // on the machine's time zone.
  const time = '2026-03-05T12:00:00';
  // Fakes a single reading of the clock, the one in `getAgeLabel`. An earlier call of `Date.now`
  // there would use it up.
  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.parse(time) + seconds * 1000);
  expect(getAgeLabel(time, i18n.t)).toBe(label);
});

// "constructor" is a name that plain objects inherit. As an unknown system message it must come
// out as written, not as something found by that key.
test.each<[Partial<ConversationSummary>, string]>([
  [{}, 'New conversation'],
  [{ lastMessage: createMessage('Hi'), partner: undefined }, 'Contact: Hi'],
  [{ lastMessage: createMessage('', { type: 'image' }), lastMessageFromMe: true }, 'You: 📷 Image'],
  [{ lastMessage: createMessage('trade_closed', { type: 'system' }) }, 'This Trading contact was closed.'],
  [{ lastMessage: createMessage('constructor', { type: 'system' }) }, 'constructor'],
])('preview %#', (fields, text) => expect(getPreviewText(createRow('row', fields), i18n.t)).toBe(text));

test("one's own message moves its row to the top and leaves the unread count", () => {
  // The message has to belong to "room", the second row, or nothing would move.
  const message = createMessage('Hi', { senderId: 'me' });
  expect(
    mergeMessageIntoConversationList([createRow('other'), createRow('room')], { currentUserId: 'me', message }),
  ).toEqual([
    createRow('room', { lastMessage: message, lastMessageFromMe: true, updatedAt: message.createdAt }),
    createRow('other'),
  ]);
});

test('writing to a collector takes the direct conversation, else an open trade, else none', () => {
  const rows = [
    createRow('ticket', { isFeedbackConversation: true }),
    createRow('closed trade', { type: 'trade', readOnlyAt: '2026-03-02T12:00:00.000Z' }),
    createRow('open trade', { type: 'trade' }),
    createRow('direct'),
  ];
  // Takes one more row away from the end each time. All four give the direct one, three the open
  // trade, and two nothing: the ticket is left out although its type is direct, and the closed
  // trade is read-only.
  const chosen = [4, 3, 2].map((count) => findConversationWith(rows.slice(0, count), 'jun')?.id);
  expect(chosen).toEqual(['direct', 'open trade', undefined]);
  expect(findConversationWith(rows, 'sora')).toBeUndefined();
});
