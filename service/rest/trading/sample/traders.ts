import type { Insertable } from 'kysely';
import type { CardStatus } from '@/domain/enums/photocards';
import { TRADING_TERMS_VERSION } from '@/domain/legal';
import { query } from '../../../database/query';
import type { Tables } from '../../../database/tables';
import { userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { storeQuantities } from '../../collection/changeCollection';
import { selectHoldings } from '../../collection/holdings';

// How each of these stands to `mina`.
export const mutualMatches = [
  'tofu_trades',
  'binder-bea',
  'annika',
  'camille',
  'pocapoca',
  'yuna_sleeves',
  'coral-reefer',
  'dewi',
  'ghost_of_pob',
  'sleevesandtea',
  'kacper_pc',
  'lucia',
  'minji-binds',
  'toploader_tom',
];
const onlyOffering = ['holo_hana', 'penny-sleeve', 'odette', 'luckydraw_leo', 'mochi_mail', 'saoirse', 'ninepocket'];
const onlyWanting = ['washi_wanda', 'thiago', 'fancall_fern', 'ottoline', 'bias-wrecked', 'priya', 'stampandseal'];

/** These would be mutual matches, were it not for their status or for the block that their requests end in. */
const hidden = {
  on_hiatus: 'paused',
  quickflip: 'restricted',
  'too-good-deals': 'active',
  pushy_pete: 'active',
} as const;

/** Activates trading for the cast, and deals them cards so that they match `mina`. */
export function addTraders(sample: Sample): void {
  const wishes = createDeck(readCardIds(sample, 'mina', 'want'));
  const offers = createDeck(readCardIds(sample, 'mina', 'trading'));
  const ofNoInterest = createDeck(readCardIds(sample, 'mina', 'have'));

  activate(sample, 'mina');
  activate(sample, 'natsumi');
  [...mutualMatches, ...Object.keys(hidden)].forEach((username, index) => {
    offer(sample, username, wishes.draw(3 + (index % 4)));
    add(sample, username, 'want', offers.draw(3 + (index % 3)));
  });
  offer(sample, 'tofu_trades', [...wishes.draw(9), ...ofNoInterest.draw(80)]);
  onlyOffering.forEach((username, index) => offer(sample, username, wishes.draw(1 + (index % 3))));
  onlyWanting.forEach((username, index) => add(sample, username, 'want', offers.draw(1 + (index % 3))));
  for (const username of [...onlyOffering, ...onlyWanting]) offer(sample, username, ofNoInterest.draw(7));

  for (const username of [...mutualMatches, ...onlyOffering, ...onlyWanting]) activate(sample, username);
  for (const [username, status] of Object.entries(hidden)) activate(sample, username, { status });

  // `jun` keeps his dozen cards: it is `mina` who comes to match him.
  add(sample, 'mina', 'want', readCardIds(sample, 'jun', 'trading'));
  add(sample, 'mina', 'trading', readCardIds(sample, 'jun', 'want'));
  backdate(sample);
}

function activate(sample: Sample, username: string, settings?: Pick<Insertable<Tables['tradingSettings']>, 'status'>) {
  sample.add('tradingSettings', {
    userId: userIdOf(username),
    status: 'active',
    reach: 'worldwide',
    adultAttestedAt: sample.hoursAgo(1500),
    termsVersion: TRADING_TERMS_VERSION,
    ...settings,
  });
}

const readCardIds = ({ database }: Sample, username: string, status: CardStatus) =>
  database
    .all(selectHoldings(userIdOf(username), { status }).select('photocardId').orderBy('photocardId'))
    .map(({ photocardId }) => photocardId);

/** Deals each card once. */
const createDeck = (cardIds: string[]) => ({ draw: (count: number) => cardIds.splice(0, count) });

function add({ database }: Sample, username: string, status: CardStatus, ids: string[], copies: number[] = []) {
  const changes = ids.map((photocardId, index) => ({ photocardId, status, quantity: copies[index] ?? 1 }));
  storeQuantities(database, userIdOf(username), changes);
}

/** Every third card is there several times, and the owner keeps one copy of each. */
function offer(sample: Sample, username: string, ids: string[]): void {
  const spare = ids.map((_, index) => (index % 3 === 2 ? 2 + (index % 2) : 1));
  const owned = spare.map((copies) => copies + 1);
  add(sample, username, 'trading', ids, spare);
  add(sample, username, 'have', ids, owned);
}

/** Or the dealt cards would all count as added this minute. */
function backdate(sample: Sample): void {
  const dealt = query.updateTable('userPhotocard').where('createdAt', '>=', sample.now.toISOString());
  sample.database.run(dealt.set({ createdAt: sample.daysAgo(60) }));
}
