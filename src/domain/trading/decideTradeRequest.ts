/*
 * Decides whether an event may happen to a trade request, and which state and effects follow,
 * without carrying anything out. The handler is looked up by state and event type, then in
 * `inAnyState`, and failing that `otherwise` is used. A handler is an ordered list of guards, each
 * paired with a ready decision, and ends in a bare decision that applies when no guard passes. The
 * tables share these decision objects, so a result is copied before it leaves. While the module
 * loads, the same rules are run over all states to derive the exported lists at the end.
 */
import { type TradeDenyCode, type TradeRequestState, tradeRequestStates } from '@/domain/enums/trading';

/** A request as the rules see it. What follows `proposal` is known to the service alone. */
export type TradeDecisionInput = {
  state: TradeRequestState;
  initiatorId: string;
  recipientId: string;
  /** Milliseconds since the epoch. Without a number, the request never expires. */
  expiresAt?: number;
  /**
   * When absent, neither the version nor the proposer can be compared, so those guards let a
   * participant through.
   */
  proposal?: { id: string; version: number; proposerId: string };
  /**
   * Only an explicit false stops an acceptance; undefined counts as available.
   */
  quantitiesAvailable?: boolean;
  acceptedProposalId?: string;
  /** How many participants have declared completion, counting one who is doing so now. */
  confirmationCount?: number;
  /**
   * Still tells, once a request is blocked, whether it had been accepted before.
   */
  acceptedAt?: string | null;
  pairBlocked?: boolean;
};

/** An actor without an id is no participant. */
type Acted = { actorId: string | undefined };

/** Events without an actor come from the service. */
export type TradeEvent =
  | (Acted & { type: 'accept' | 'counter'; proposalVersion: number })
  | (Acted & { type: 'decline' | 'cancel' | 'release_pauses' | 'confirm_completion' | 'close' })
  | { type: 'expire' | 'block' | 'close_contacts' }
  | { type: 'correct_completion'; participantId: string };

/** The work that an allowed event leaves to the service. */
export type TradeEffect =
  | 'mark_needs_update'
  | 'accept_contact'
  | 'create_proposal'
  | 'resolve_request'
  | 'expire_request'
  | 'block_contact'
  | 'close_contact'
  | 'release_pauses'
  | 'record_completion'
  | 'complete_trade'
  | 'correct_completion';

type TradeDecision =
  | { allowed: true; state: TradeRequestState; effects: TradeEffect[] }
  | { allowed: false; code: TradeDenyCode; message: string };

type Situation = { request: TradeDecisionInput; event: TradeEvent; now: number };

/**
 * True means that the paired decision applies, so a guard in front of a denial tests for the
 * obstacle, not for permission.
 */
type Guard = (situation: Situation) => boolean;

/** The first case whose guard passes decides; the last needs none. */
type Handler = readonly [...(readonly [Guard, TradeDecision])[], TradeDecision];

type Handlers = Partial<Record<TradeEvent['type'], Handler>>;

export function isTradeParticipant(
  { initiatorId, recipientId }: Pick<TradeDecisionInput, 'initiatorId' | 'recipientId'>,
  userId: string | undefined,
): boolean {
  return userId === initiatorId || userId === recipientId;
}

/** Whether the two were ever in contact about this request. Feedback and reports depend on it. */
export function hasAcceptedTradeContact({ state, acceptedAt }: Pick<TradeDecisionInput, 'state' | 'acceptedAt'>) {
  // A block can come before or after acceptance, so that state alone does not tell and the time of
  // acceptance has to.
  return state === 'blocked' ? Boolean(acceptedAt) : ['accepted', 'completed', 'closed'].includes(state);
}

/**
 * An event from the service has no `actorId` key and is let through, while a key that holds
 * undefined makes the actor a stranger.
 */
const notParticipant: Guard = ({ request, event }) => 'actorId' in event && !isTradeParticipant(request, event.actorId);
const notInitiator: Guard = ({ request, event }) => 'actorId' in event && event.actorId !== request.initiatorId;
/**
 * Without a proposal the right side is undefined, which an absent actor would equal; the
 * participant check has to come first to catch that actor.
 */
const ownProposal: Guard = ({ request, event }) => 'actorId' in event && event.actorId === request.proposal?.proposerId;
/**
 * The limit itself is too late: 1000 has expired at 1000, and 1001 has not.
 */
const expired: Guard = ({ request, now }) => request.expiresAt !== undefined && request.expiresAt <= now;
const unavailable: Guard = ({ request }) => request.quantitiesAvailable === false;
/**
 * The count has to include the confirmation under way. If the second participant's event came with
 * 1, the trade would stay accepted.
 */
const bothConfirmed: Guard = ({ request }) => request.confirmationCount === 2;
/**
 * In a correction this is tested before the block and the count, so a closed request with two
 * confirmations stays closed.
 */
const preserveClosed: Guard = ({ request }) => request.state === 'closed';
/**
 * Tested before the count in a correction, so a completed request of a blocked pair becomes
 * 'blocked' even with two confirmations.
 */
const preserveBlocked: Guard = ({ request }) => request.state === 'blocked' || request.pairBlocked === true;

const staleProposal: Guard = ({ request: { proposal }, event }) =>
  'proposalVersion' in event && proposal !== undefined && proposal.version !== event.proposalVersion;

/**
 * The event's version is a number, so equality proves that there is a proposal and its `id` can be
 * read.
 */
const acceptanceReplay: Guard = ({ request: { proposal, acceptedProposalId }, event }) =>
  'proposalVersion' in event && proposal?.version === event.proposalVersion && proposal.id === acceptedProposalId;

/**
 * A correction names a `participantId` and no actor, so `notParticipant` never stops it and
 * membership is checked here, together with a past acceptance.
 */
const invalidCorrection: Guard = ({ request, event }) =>
  'participantId' in event && !(request.acceptedAt && isTradeParticipant(request, event.participantId));

const allow = (state: TradeRequestState, ...effects: TradeEffect[]): TradeDecision => ({
  allowed: true,
  state,
  effects,
});

const deny = (code: TradeDenyCode, message: string): TradeDecision => ({ allowed: false, code, message });

/**
 * Stands first in each handler for an event with an actor, so a stranger gets this answer whatever
 * else is wrong.
 */
const participantsOnly = [
  notParticipant,
  deny('not_participant', 'Only participants can act on this Trade Request.'),
] as const;
/**
 * Comes before the version check, so an expired request is reported as such even to someone
 * holding an old version.
 */
const inTimeOnly = [expired, deny('request_expired', 'This Trade Request has expired.')] as const;
const noLonger = deny('invalid_state', 'This Trade Request no longer accepts proposal actions.');
const notAccepted = deny('invalid_state', 'This action requires an accepted Trade Request.');

/**
 * The order within a list decides which answer is given when several guards would pass. Missing
 * quantities are tested last, after the actor's right to accept, and are no denial: the event is
 * allowed and moves the request to 'needs_update'.
 */
const whileNegotiating: Handlers = {
  accept: [
    participantsOnly,
    inTimeOnly,
    [staleProposal, deny('stale_proposal', 'The active proposal changed. Refresh before accepting.')],
    [ownProposal, deny('unexpected_actor', 'A proposer cannot accept their own proposal.')],
    [unavailable, allow('needs_update', 'mark_needs_update')],
    allow('accepted', 'accept_contact'),
  ],
  counter: [
    participantsOnly,
    inTimeOnly,
    [staleProposal, deny('stale_proposal', 'The active proposal changed. Refresh before responding.')],
    [ownProposal, deny('unexpected_actor', 'Only the other participant can counter this proposal.')],
    allow('pending', 'create_proposal'),
  ],
  decline: [
    participantsOnly,
    inTimeOnly,
    [ownProposal, deny('unexpected_actor', 'A proposer cannot decline their own proposal.')],
    allow('declined', 'resolve_request'),
  ],
  cancel: [
    participantsOnly,
    inTimeOnly,
    [notInitiator, deny('unexpected_actor', 'Only the request initiator can cancel before contact.')],
    allow('cancelled', 'resolve_request'),
  ],
  expire: [[expired, allow('expired', 'expire_request')], noLonger],
  block: [allow('blocked', 'block_contact')],
  close_contacts: [allow('closed', 'close_contact')],
};

/**
 * Both negotiating states share one table, so a counter brings 'needs_update' back to 'pending'.
 * Once accepted, a request has no handler for expiry and outlives its `expiresAt`. States without
 * an entry, such as 'closed', have only the two fallbacks below.
 */
const handlersByState: Partial<Record<TradeRequestState, Handlers>> = {
  pending: whileNegotiating,
  needs_update: whileNegotiating,
  accepted: {
    accept: [participantsOnly, [acceptanceReplay, allow('accepted')], noLonger],
    release_pauses: [participantsOnly, allow('accepted', 'release_pauses')],
    close: [participantsOnly, allow('closed', 'close_contact')],
    confirm_completion: [
      participantsOnly,
      [bothConfirmed, allow('completed', 'complete_trade')],
      allow('accepted', 'record_completion'),
    ],
    block: [allow('blocked', 'block_contact')],
    close_contacts: [allow('closed', 'close_contact')],
  },
  completed: {
    release_pauses: [participantsOnly, allow('completed', 'release_pauses')],
    confirm_completion: [participantsOnly, allow('completed')],
    block: [allow('completed', 'block_contact')],
  },
};

/** For the events that a state has no handler of its own for. */
const inAnyState: Handlers = {
  release_pauses: [
    participantsOnly,
    deny('invalid_state', 'Matching Pauses can be released after acceptance or completion.'),
  ],
  close: [participantsOnly, notAccepted],
  confirm_completion: [participantsOnly, notAccepted],
  correct_completion: [
    [invalidCorrection, deny('invalid_state', 'Confirmation correction requires an accepted participant.')],
    [preserveClosed, allow('closed', 'correct_completion')],
    [preserveBlocked, allow('blocked', 'correct_completion')],
    [bothConfirmed, allow('completed', 'correct_completion')],
    allow('accepted', 'correct_completion'),
  ],
};

/**
 * Events from the service pass the participant check and end at the general denial.
 */
const otherwise: Handler = [participantsOnly, noLonger];

/**
 * Whether an event may happen to a request at the time `now`, and what follows from it. The service decides every
 * action by this, and the app which actions it offers. A denial is a result, never an exception.
 */
export function decideTradeRequest(request: TradeDecisionInput, event: TradeEvent, now: number): TradeDecision {
  // For example, confirming a pending request finds nothing under its state, takes the entry of
  // `inAnyState` and tells a participant that acceptance is required.
  const handler = handlersByState[request.state]?.[event.type] ?? inAnyState[event.type] ?? otherwise;
  for (const step of handler) {
    // A pair is an array without an `allowed` key, so this recognises the bare decision at the
    // end.
    if ('allowed' in step) return copy(step);
    const [guard, decision] = step;
    if (guard({ request, event, now })) return copy(decision);
  }
  return copy(noLonger);
}

/**
 * `allow` gathers the effects into a new array, so a caller may change its result without altering
 * the tables. It has to be initialised before the lists below, which reach it while the module
 * loads.
 */
const copy = (decision: TradeDecision): TradeDecision =>
  decision.allowed ? allow(decision.state, ...decision.effects) : { ...decision };

/**
 * Asks the rules themselves, so the lists follow any change to the tables. The ids play no part,
 * as these events have no actor. Expiry and time are both 0, which counts as expired; otherwise no
 * state would allow 'expire'.
 */
const statesAllowing = (type: 'expire' | 'block' | 'close_contacts'): readonly TradeRequestState[] =>
  tradeRequestStates.filter(
    (state) => decideTradeRequest({ state, initiatorId: '', recipientId: '', expiresAt: 0 }, { type }, 0).allowed,
  );

export const EXPIRABLE_TRADE_REQUEST_STATES = statesAllowing('expire');
export const BLOCKABLE_TRADE_REQUEST_STATES = statesAllowing('block');
export const CLOSABLE_TRADE_REQUEST_STATES = statesAllowing('close_contacts');
