/*
 * Drives the handler with fake navigation and checks what it opens and what it returns. Pages and
 * external addresses land in one list, so a table row can name either, or null for a tap that
 * opens nothing. The later tests cover how repeated taps are told apart.
 */
import { createPushNotificationResponseHandler } from './responseHandler';

function setUp() {
  const opened: string[] = [];
  const onTradingNotificationOpened = jest.fn();
  const handler = createPushNotificationResponseHandler({
    currentUserId: 'me',
    navigate: (path) => opened.push(path),
    // The prefix keeps an external opening distinct from a navigation.
    openExternal: (url) => opened.push(`outside ${url}`),
    onTradingNotificationOpened,
  });
  return { ...handler, opened, onTradingNotificationOpened };
}

// The rows pin precedence as well as mapping: the type albumsAdded wins over the target Album, and
// the current user 'me' over the userId in the data. An id of 7 or null voids the whole payload.
// The last row has an unreadable url, so the type still chooses the page.
test.each<[unknown, string | null]>([
  [{ type: 'albumsAdded', target: 'Album', id: 'a' }, '/recent-additions'],
  [{ type: 'daily_challenge_reminder' }, '/daily-challenge'],
  [{ target: 'BadgeUnlocked', userId: 'other' }, '/profiles/me?tab=achievements'],
  [{ type: 'proposalRejected', target: 'ProposalEntity', entityType: 'album', entityId: 'a' }, '/scan/proposals'],
  [{ target: 'ProposalEntity', entityType: 'member', entityId: 'm' }, '/members/m'],
  [{ target: 'ProposalEntity', entityType: 'poster', entityId: 'p' }, null],
  [{ target: 'ChatRoom', conversationId: 'c', unknownField: 1 }, '/chat/c'],
  [{ target: 'ChatRoom' }, null],
  [{ target: 'TradingRequest' }, '/trading'],
  [{ target: 'Profile', username: '../settings' }, '/profiles/..%2Fsettings'],
  [{ target: 'trading' }, null],
  [{ target: 'constructor' }, null],
  [{ target: 'Activity', id: 7 }, null],
  [{ target: 'Activity', id: null }, null],
  [null, null],
  [{ target: 'External', url: 'https://example.test/news' }, 'outside https://example.test/news'],
  [{ target: 'External', url: 'http://example.test' }, null],
  [{ target: 'External', url: 'javascript:alert(1)' }, null],
  [{ target: 'External', url: 'no address', type: 'cardsAdded' }, '/recent-additions'],
])('%j opens %s', (data, page) => {
  // Each row needs a fresh handler: all share the id 'n', which a used handler would refuse once
  // it had opened something.
  const { handleResponse, opened } = setUp();
  expect(handleResponse({ id: 'n', data })).toBe(page !== null);
  expect(opened).toEqual(page ? [page] : []);
});

test('the tap that launched the app opens one page, even when it also arrives live', () => {
  const { handleInitialResponse, handleResponse, opened, onTradingNotificationOpened } = setUp();
  const tap = { id: 'n', data: { target: 'TradingRequest', requestId: 'r' } };
  const clearLastNotificationResponse = jest.fn();
  handleInitialResponse({ getLastNotificationResponse: () => tap, clearLastNotificationResponse });
  // The launch call has remembered 'n', so the live copy is refused before its data is looked at.
  expect(handleResponse(tap)).toBe(false);
  expect(opened).toEqual(['/trading/requests/r']);
  expect(clearLastNotificationResponse).toHaveBeenCalledTimes(1);
  expect(onTradingNotificationOpened).toHaveBeenCalledTimes(1);
});

test('notifications without an id are never taken for each other', () => {
  const { handleResponse } = setUp();
  const tap = { id: '', data: { target: 'Activity' } };
  expect([handleResponse(tap), handleResponse(tap)]).toEqual([true, true]);
});
