/*
 * Plays a fixed cast of trade stories into the sample data, each between `mina` and one partner.
 * The first proposal is inserted directly, and the steps then go through the functions that serve
 * real requests, at times that move on from the start of the story. Cards are picked from the lots
 * of both sides, so the traders must have been activated and dealt their cards before.
 */
import { userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { stableId } from '../../../sampleData/stableId';
import { blockUser } from '../../chat/blocks';
import { markConversationRead } from '../../chat/changeConversations';
import { storeMessage, type Transaction } from '../../chat/storeMessage';
import { changeCollection } from '../../collection/changeCollection';
import type { TradeItem } from '../lots';
import { readLotPage } from '../readLotPage';
import { applyTradeEvent } from '../requests/applyTradeEvent';
import { describeProposal, replaceItems } from '../requests/proposals';
import { requireOwnRequest } from '../requests/storedRequests';
import { mutualMatches } from './traders';

type Step = 'accept' | 'counter' | 'decline' | 'cancel' | 'complete' | 'close' | 'block' | 'lose a card';

/** Who asked whom, how many hours ago, and what has happened since. One side is always `mina`. */
const stories = {
  'pending-received': ['yuna_sleeves', 'mina', 2, []],
  'pending-sent': ['mina', 'dewi', 20, []],
  'pending-countered': ['mina', 'pocapoca', 30, ['counter']],
  'needs_update-received': ['coral-reefer', 'mina', 40, ['lose a card', 'accept']],
  'needs_update-sent': ['mina', 'ghost_of_pob', 52, ['lose a card', 'accept']],
  'accepted-received': ['lucia', 'mina', 60, ['accept']],
  'accepted-sent': ['mina', 'kacper_pc', 75, ['counter', 'accept']],
  'completed-received': ['minji-binds', 'mina', 400, ['accept', 'complete']],
  'completed-sent': ['mina', 'toploader_tom', 700, ['accept', 'complete']],
  'closed-received': ['camille', 'mina', 300, ['accept', 'close']],
  'closed-sent': ['mina', 'odette', 900, ['accept', 'close']],
  'declined-received': ['thiago', 'mina', 200, ['decline']],
  'declined-sent': ['mina', 'sleevesandtea', 5, ['decline']],
  'declined-countered': ['priya', 'mina', 1100, ['counter', 'decline']],
  'cancelled-received': ['ottoline', 'mina', 250, ['cancel']],
  'cancelled-sent': ['mina', 'holo_hana', 500, ['cancel']],
  'expired-received': ['washi_wanda', 'mina', 220, []],
  'expired-sent': ['mina', 'mochi_mail', 600, []],
  'expired-countered': ['mina', 'saoirse', 1200, ['counter']],
  'blocked-received': ['pushy_pete', 'mina', 100, ['block']],
  'blocked-sent': ['mina', 'too-good-deals', 800, ['accept', 'block']],
} satisfies Record<string, [initiator: string, recipient: string, hoursAgo: number, steps: Step[]]>;

type Story = keyof typeof stories;

/**
 * The id depends on the story's name alone, so tests can address a request without searching for
 * it, and renaming a story changes its id.
 */
export const requestIdOf = (story: Story) => stableId(`trade:${story}`);

const smallTalk = [
  'Yay! Sleeve and toploader, I assume?',
  'Always. Tracked post too, I can send it off on Saturday.',
  'Perfect. I will add a few stickers.',
];

/** Played through the service's own rules, so pauses, conversations and system messages are what they would be. */
export function addRequests(sample: Sample): void {
  // Stories run in the order of the object's keys. They share one database, so a card lost or a
  // block made in one is there for the next.
  for (const story of Object.keys(stories) as Story[]) addRequest(sample, story);
}

function addRequest(sample: Sample, story: Story): void {
  const { database } = sample;
  const [initiator, recipient, hoursAgo, steps] = stories[story];
  const id = requestIdOf(story);
  const minaId = userIdOf('mina');
  const partner = initiator === 'mina' ? recipient : initiator;
  const partnerId = userIdOf(partner);
  const pair = { id, initiatorId: userIdOf(initiator), recipientId: userIdOf(recipient) };
  const createdAt = sample.hoursAgo(hoursAgo);

  // Takes up to `limit` cards from each lot, those of `mina` first and the partner's after them. A
  // limit of 2 thus gives at most four items. Once the request is open, its id must be passed, or
  // the lots of this pair are refused because a request is still going on.
  const pickItems = (limit: number, requestId?: string): TradeItem[] =>
    (['viewer', 'candidate'] as const).flatMap((side) =>
      readLotPage(database, { userId: minaId, origin: '' }, partnerId, { side, limit, requestId }).items.map(
        ({ photocardId }) => ({ ownerId: side === 'viewer' ? minaId : partnerId, photocardId, quantity: 1 }),
      ),
    );
  // Picked before the row is inserted, while the pair has no open request between them and no
  // `requestId` is needed.
  const items = pickItems(2);
  // The expired stories start as `pending` too, and no step of theirs marks them as expired: that
  // follows from their age.
  sample.add('tradeRequest', {
    ...pair,
    ...describeProposal(pair.initiatorId, 1, createdAt),
    state: 'pending',
    source: mutualMatches.includes(partner) ? 'mutual_match' : 'partial_match',
    createdAt,
    updatedAt: createdAt,
  });
  replaceItems(database, pair, items);

  let moments = 0;
  // Each call moves the clock on by a quarter of an hour. In a story of 60 hours ago, the first
  // event happens 59.75 hours ago and the second 59.5, so events and messages keep their order.
  const later = (): Transaction => ({ database, now: sample.hoursAgo(hoursAgo - ++moments / 4), storedMessages: [] });
  // Read anew before each event, because the one before may have changed the state, the proposal
  // or its version.
  const read = () => requireOwnRequest(database, minaId, id);
  // The answer comes from whoever did not make the current proposal. That is looked up in the
  // stored row and not taken from the initiator, since a counter proposal can turn the roles
  // around. New items hold one card of each side, where the first proposal had up to two.
  const respond = (type: 'accept' | 'counter' | 'decline') => {
    const { proposerId, proposalVersion } = read();
    const actorId = proposerId === minaId ? partnerId : minaId;
    applyTradeEvent(later(), read(), { type, actorId, proposalVersion, items: pickItems(1, id) });
  };
  const act = (type: 'cancel' | 'close' | 'confirm_completion', actorId: string) =>
    applyTradeEvent(later(), read(), { type, actorId });

  const play: Record<Step, () => void> = {
    accept() {
      respond('accept');
      const { conversationId } = read();
      if (!conversationId) return;
      // The partner writes the first and third message, `mina` the second.
      smallTalk.forEach((content, index) =>
        storeMessage(later(), { conversationId, senderId: index % 2 ? minaId : partnerId, content }),
      );
    },
    counter: () => respond('counter'),
    decline: () => respond('decline'),
    cancel: () => act('cancel', pair.initiatorId),
    close: () => act('close', partnerId),
    // Both sides have to confirm, the partner first. The row is read again between the two, so the
    // second confirmation builds on the first.
    complete: () => [partnerId, minaId].forEach((actorId) => act('confirm_completion', actorId)),
    block: () => blockUser(later(), minaId, partnerId),
    'lose a card'() {
      // The partner's cards come last in `items`, so this takes one of theirs out of their lot
      // while the proposal still names it.
      const lost = items.slice(-1).map(({ photocardId }) => ({ photocardId, status: 'trading' as const, quantity: 0 }));
      changeCollection(database, partnerId, lost);
    },
  };
  // Steps run in the listed order, and some rely on earlier ones: `complete` follows an `accept`.
  for (const step of steps) play[step]();

  // Read after the last step, as a conversation may have come about on the way. Marking it as read
  // for both keeps the sample from starting with unread messages.
  const { conversationId } = read();
  if (conversationId) for (const userId of [minaId, partnerId]) markConversationRead(database, conversationId, userId);
}
