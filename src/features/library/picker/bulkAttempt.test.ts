/*
 * Checks when a repeated bulk add keeps its operation id: an unchanged request does, while a new
 * order of cards or pages, or another start, gets a new id.
 */
import { resolveBinderBulkAttempt } from './bulkAttempt';

const request = { binderId: 'b', startPageId: 'p', startSlotIndex: 0, pageIds: ['p', 'q'], photocardIds: ['x', 'y'] };

test.each([
  [{}, 'first'],
  [{ photocardIds: ['y', 'x'] }, 'second'],
  [{ pageIds: ['q', 'p'] }, 'second'],
  [{ startSlotIndex: 1 }, 'second'],
  [{ startPageId: 'q' }, 'second'],
])('a retry that changes %j goes under the %s operation id', (change, operationId) => {
  const first = resolveBinderBulkAttempt(null, request, () => 'first');
  expect(resolveBinderBulkAttempt(first, { ...request, ...change }, () => 'second').operationId).toBe(operationId);
});
