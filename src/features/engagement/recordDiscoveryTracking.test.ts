/*
 * Checks which confirmed quantities complete the first steps and what is then tracked, using the
 * real stores with analytics mocked.
 */
import { trackCustomEvent } from '@/core/analytics/track';
import { useAuthStore } from '@/core/session/authStore';
import type { CardStatus } from '@/domain/enums/photocards';
import { discoveryStore } from './discoveryStore';
import { recordDiscoveryTracking } from './recordDiscoveryTracking';

jest.mock('@/core/analytics/track');

const HOUR_MS = 3_600_000;
const mina = { id: 'mina', name: 'Mina', createdAt: new Date() };

beforeEach(() => {
  jest.clearAllMocks();
  // beginAccount keeps an existing account, so without this reset a later case would inherit the
  // finished status and start time of an earlier one.
  discoveryStore.setState({ accounts: {} });
  useAuthStore.setState({ user: mina });
});

test.each<[CardStatus, number, number, unknown[][]]>([
  ['have', 1, 1, [['first_card_tracked', { within24Hours: true }]]],
  ['want', 2, 25, [['first_card_tracked', { within24Hours: false }]]],
  ['want', 0, 1, []],
  ['getting', 1, 1, []],
])('%s %i, %i hours after the start', (status, quantity, hours, events) => {
  discoveryStore.getState().beginAccount('mina', Date.now() - hours * HOUR_MS);
  recordDiscoveryTracking('mina', status, quantity);
  // The repeat finds the invitation closed, so a single event is expected even where the first
  // call tracked one.
  recordDiscoveryTracking('mina', status, quantity);
  expect(jest.mocked(trackCustomEvent).mock.calls).toEqual(events);
});
