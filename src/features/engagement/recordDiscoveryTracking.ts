import { trackCustomEvent } from '@/core/analytics/track';
import { isSignedInAs } from '@/core/session/authStore';
import type { CardStatus } from '@/domain/enums/photocards';
import { discoveryStore } from './discoveryStore';

const DAY_MS = 24 * 60 * 60 * 1000;

/**
 * To be told of every quantity that the service has confirmed for a card of the signed-in user. The first card that
 * somebody has or wants completes the first steps.
 */
export function recordDiscoveryTracking(userId: string, status: CardStatus, quantity: number): void {
  if ((status !== 'have' && status !== 'want') || quantity <= 0) return;
  const { accounts, finishInvitation } = discoveryStore.getState();
  const startedAt = accounts[userId]?.startedAt ?? Number.NaN;
  if (!finishInvitation(userId, 'completed') || !isSignedInAs(userId)) return;

  const elapsed = Date.now() - startedAt;
  trackCustomEvent('first_card_tracked', { within24Hours: elapsed >= 0 && elapsed <= DAY_MS });
}
