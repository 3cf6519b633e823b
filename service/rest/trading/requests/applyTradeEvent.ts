import type { Updateable } from 'kysely';
import type { ChatSystemEvent } from '@/domain/enums/chat';
import { decideTradeRequest, type TradeEffect, type TradeEvent } from '@/domain/trading/decideTradeRequest';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import type { Tables } from '../../../database/tables';
import { createConversation, makeReadOnly } from '../../chat/changeConversations';
import { storeSystemMessage, type Transaction } from '../../chat/storeMessage';
import { pushTradeNews } from '../../notifications/pushes';
import { areInLots, type TradeItem } from '../lots';
import { tradingRefusal } from '../tradingRefusal';
import { requireActiveTrader } from '../tradingSettings';
import { describeProposal, replaceItems } from './proposals';
import { type StoredRequest, toDecisionInput } from './storedRequests';

/** An event, with what carrying it out may need. */
export type TradeAction = TradeEvent & {
  /** Whoever causes it; an account that goes has none. */
  actorId?: string;
  /** Those of a counterproposal. */
  items?: TradeItem[];
  /** The pauses to release; without them, all of the actor's. */
  photocardIds?: string[];
};

type Step = { transaction: Transaction; request: StoredRequest; action: TradeAction };

/** Whatever happens to a request after it was made goes through here. Tells the effects; a denial is refused. */
export function applyTradeEvent(transaction: Transaction, request: StoredRequest, action: TradeAction): TradeEffect[] {
  const step = { transaction, request, action };
  const input = { ...toDecisionInput(request), ...gatherFacts(transaction.database, request, action) };
  const decision = decideTradeRequest(input, action, Date.parse(transaction.now));
  if (!decision.allowed) throw tradingRefusal(decision.code, decision.message);

  for (const effect of decision.effects) effects[effect]?.(step);
  if (decision.effects.length > 0) update(step, { state: decision.state, updatedAt: transaction.now });
  const answer = findAnswer(action, decision.effects);
  if (answer) pushTradeNews(transaction.database, request, actorOf(step), answer);
  return decision.effects;
}

/** How the action has answered the other side's proposal, if it has. */
function findAnswer(action: TradeAction, done: TradeEffect[]) {
  if (done.includes('accept_contact')) return 'accepted';
  if (done.includes('create_proposal')) return 'countered';
  return action.type === 'decline' && done.includes('resolve_request') ? 'declined' : undefined;
}

/** What the rules need to know for this action beyond the request's row. */
function gatherFacts(database: Database, { id }: StoredRequest, action: TradeAction) {
  if (action.type === 'accept') {
    const items = database.all(query.selectFrom('tradeItem').selectAll().where('requestId', '=', id));
    return { quantitiesAvailable: areInLots(database, items) };
  }
  if (action.type === 'confirm_completion') {
    const declared = database.all(query.selectFrom('tradeConfirmation').select('userId').where('requestId', '=', id));
    return { confirmationCount: new Set([...declared.map(({ userId }) => userId), action.actorId]).size };
  }
  return {};
}

/** Effects that aren't listed change nothing but the state. */
const effects: Partial<Record<TradeEffect, (step: Step) => void>> = {
  accept_contact: acceptContact,
  create_proposal: createProposal,
  release_pauses: releaseOwnPauses,
  record_completion: (step) => declareCompletion(step, 'trade_completion_declared'),
  complete_trade: (step) => declareCompletion(step, 'trade_completed'),
  close_contact: (step) => endContact(step, 'trade_closed'),
  block_contact: (step) => endContact(step, 'trade_blocked'),
};

function acceptContact(step: Step): void {
  const { transaction, request } = step;
  requireActiveTrader(transaction.database, actorOf(step));
  const participants = [request.initiatorId, request.recipientId];
  const conversationId = createConversation(transaction, { type: 'trade', contextId: request.id }, participants);
  transaction.database.run(setPaused(request, true));
  update(step, { acceptedAt: transaction.now, conversationId });
  storeSystemMessage(transaction, conversationId, 'trade_accepted', actorOf(step));
}

function createProposal(step: Step): void {
  const { transaction, request, action } = step;
  requireActiveTrader(transaction.database, actorOf(step));
  replaceItems(transaction.database, request, action.items ?? []);
  update(step, describeProposal(actorOf(step), request.proposalVersion + 1, transaction.now));
}

function releaseOwnPauses(step: Step): void {
  const { transaction, request, action } = step;
  let release = setPaused(request, false).where('ownerId', '=', actorOf(step));
  if (action.photocardIds) release = release.where('photocardId', 'in', action.photocardIds);
  if (transaction.database.run(release) > 0) announce(step, 'matching_pause_released');
}

function declareCompletion(step: Step, event: ChatSystemEvent): void {
  const { transaction, request } = step;
  const declare = query
    .insertInto('tradeConfirmation')
    .values({ requestId: request.id, userId: actorOf(step), createdAt: transaction.now })
    .onConflict((conflict) => conflict.doNothing());
  if (transaction.database.run(declare) > 0) announce(step, event);
}

function endContact(step: Step, event: ChatSystemEvent): void {
  const { transaction, request } = step;
  // Nobody could release them afterwards.
  transaction.database.run(setPaused(request, false));
  if (request.conversationId && makeReadOnly(transaction, request.conversationId)) announce(step, event);
}

const setPaused = ({ id }: StoredRequest, isPaused: boolean) =>
  query.updateTable('tradeItem').set({ isPaused }).where('requestId', '=', id).where('isPaused', '!=', isPaused);

function announce({ transaction, request, action }: Step, event: ChatSystemEvent): void {
  if (request.conversationId) storeSystemMessage(transaction, request.conversationId, event, action.actorId);
}

function update({ transaction, request }: Step, changes: Updateable<Tables['tradeRequest']>): void {
  transaction.database.run(query.updateTable('tradeRequest').set(changes).where('id', '=', request.id));
}

function actorOf({ action }: Step): string {
  if (action.actorId) return action.actorId;
  throw new Error(`Nobody acts in the event "${action.type}"`);
}
