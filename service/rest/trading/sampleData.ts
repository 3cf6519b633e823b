import { TRADING_TERMS_VERSION } from '@/domain/legal';
import { userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';

const traders = ['mina', 'tofu_trades', 'binder-bea', 'annika', 'natsumi'];

export function addTrading(sample: Sample): void {
  for (const username of traders) {
    sample.add('tradingSettings', {
      userId: userIdOf(username),
      status: 'active',
      reach: 'worldwide',
      adultAttestedAt: sample.hoursAgo(1500),
      termsVersion: TRADING_TERMS_VERSION,
    });
  }
}
