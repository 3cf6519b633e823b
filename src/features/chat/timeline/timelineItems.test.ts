/*
 * Checks order, day labels and times of the timeline against a fixed clock and one shared set of
 * messages.
 */
import { enUS } from 'date-fns/locale/en-US';
import { i18n } from '@/core/i18n/i18n';
import { createMessage } from '../testing';
import { buildChatTimelineItems, formatMessageTime, getChatDateLabel } from './timelineItems';

/**
 * Newest first, as the builder expects. The unreadable time lies between two days, and the last
 * message in another year.
 */
const messages = Object.entries({
  noon: '2026-03-05T12:00:00',
  midnight: '2026-03-05T00:00:00',
  unreadable: 'soon',
  late: '2026-03-04T23:59:00',
  spring: '2026-03-03T09:05:00',
  winter: '2025-12-31T21:40:00',
}).map(([id, createdAt]) => createMessage(id, { createdAt }));

/**
 * Writes the timeline as one line, with labels in brackets and messages by their ids.
 */
const read = (hasOlderMessages: boolean) =>
  buildChatTimelineItems(messages, hasOlderMessages)
    .map((item) => (item.type === 'date' ? `[${getChatDateLabel(item.time, i18n.t, enUS)}]` : item.key))
    .join(' ');

// "Today", "Yesterday" and the missing year in a label all depend on this date.
beforeAll(() => jest.useFakeTimers({ now: new Date('2026-03-05T15:00:00') }));
afterAll(() => jest.useRealTimers());

// 'unreadable' gets no label and simply stays in its place after 'late'.
test("each label stands above its day's oldest message", () => {
  expect(read(false)).toBe(
    '[Wednesday 31 December 2025] winter [Tuesday 3 March] spring [Yesterday] late unreadable [Today] midnight noon',
  );
});

// Only the oldest day loses its label; the one after it surely begins on this page.
test('a day that may begin in a page still to load has no label yet', () => {
  expect(read(true)).toMatch(/^winter \[Tuesday/);
});

test('times have a 24-hour clock, and an unreadable one is empty', () => {
  expect(messages.slice(2).map(({ createdAt }) => formatMessageTime(createdAt))).toEqual([
    '',
    '23:59',
    '09:05',
    '21:40',
  ]);
});
