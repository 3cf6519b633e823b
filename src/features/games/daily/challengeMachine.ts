/*
 * Takes one attempt through its rounds as a state machine. A status names the challenge and so
 * arms `ready`; START fetches the attempt, and `advance` chooses between `completed` and the next
 * question. In `answering`, a tap or the deadline stores a submission and moves to `submitting`,
 * whose result is merged into the attempt and shown in `feedback` before `advance` chooses again;
 * a failure returns to `answering`. The calls come from the injected effects, and leaving a state
 * aborts the call it started.
 */
import { assign, fromCallback, fromPromise, setup, type SnapshotFrom } from 'xstate';
import type { DailyChallengeAnswerResult, DailyChallengeAttempt, DailyChallengeRound } from '@/domain/records/games';
import type { DailyChallengeSubmission } from './api';
import { findOpenRound, getRemainingMs, isAttemptCompleted, mergeSubmitResponse } from './attempt';

/**
 * Sets how often the shown time is refreshed, not how it is measured: each tick works it out anew
 * from the round's start, and the deadline has a timer of its own.
 */
export const TICK_MS = 250;
const VERDICT_MS = 1300;

export interface DailyChallengeEffects {
  start: (signal: AbortSignal) => Promise<DailyChallengeAttempt>;
  submit: (submission: DailyChallengeSubmission, signal: AbortSignal) => Promise<DailyChallengeAnswerResult>;
  refetchStatus: () => void;
  feedback: (result: DailyChallengeAnswerResult) => void;
}

export type DailyChallengeFeedback = {
  /**
   * The round just answered. It is looked up before the answer is merged, because afterwards the
   * first open round is the next one.
   */
  round: DailyChallengeRound | undefined;
  response: DailyChallengeAnswerResult;
  timedOut: boolean;
};

type Context = {
  effects: DailyChallengeEffects;
  challengeId: string | null;
  statusCompleted: boolean;
  attempt: DailyChallengeAttempt | null;
  remainingMs: number;
  /** The open round's deadline has sent its answer, and won't send another. */
  timeoutSubmitted: boolean;
  feedback: DailyChallengeFeedback | null;
  /**
   * Must be set by the transition into `submitting`, since the call takes its input from the
   * context on entry.
   */
  submission: DailyChallengeSubmission | null;
};

type ChallengeEvent =
  | { type: 'STATUS'; challengeId: string; completed: boolean }
  | { type: 'START' }
  | { type: 'SELECT'; memberId: string }
  | { type: 'TICK' };

/**
 * Applied after each verdict. Were `timeoutSubmitted` left standing, the next round's deadline
 * would find its guard closed.
 */
const NO_ANSWER = { feedback: null, submission: null, timeoutSubmitted: false };
const NO_ATTEMPT = { ...NO_ANSWER, attempt: null, remainingMs: 0 };

/**
 * With 20,000 ms per round and a start 3200 ms ago this gives 16,800. The deadline's delay is
 * taken from it on entry to `answering`, so a return after a failed submission waits for the rest
 * of the round and not for a full one.
 */
const getTimeLeft = ({ attempt }: Context) =>
  attempt ? getRemainingMs(attempt.attempt.currentRoundStartedAt, attempt.config.roundDurationMs) : 0;

/**
 * Answers the first open round, or gives null when there is none. A null member means that time
 * ran out: the time left is then set to 0 without reading the clock, which makes the elapsed time
 * the whole round. In both cases the two figures add up to the round's duration.
 */
function createSubmission(context: Context, selectedMemberId: string | null): DailyChallengeSubmission | null {
  const round = findOpenRound(context.attempt);
  if (!context.attempt || !round) return null;
  const remainingMs = selectedMemberId === null ? 0 : getTimeLeft(context);
  const elapsedMs = context.attempt.config.roundDurationMs - remainingMs;
  return { roundId: round.id, selectedMemberId, remainingMs, elapsedMs };
}

const endWhenStatusSaysSo = { guard: 'isStatusCompleted', target: 'completed' } as const;

/** Plays the day's attempt. The service is clock and judge; the device only counts down from the start of a round. */
export const challengeMachine = setup({
  types: { context: {} as Context, events: {} as ChallengeEvent, input: {} as DailyChallengeEffects },
  actors: {
    start: fromPromise<DailyChallengeAttempt, Context>(({ input, signal }) => input.effects.start(signal)),
    submit: fromPromise<DailyChallengeAnswerResult, Context>(async ({ input: { effects, submission }, signal }) => {
      if (!submission) throw new Error('Missing round submission');
      return effects.submit(submission, signal);
    }),
    clock: fromCallback(({ sendBack }) => {
      const timer = setInterval(() => sendBack({ type: 'TICK' }), TICK_MS);
      // Runs when `answering` is left, so no ticks come during a submission or a verdict.
      return () => clearInterval(timer);
    }),
  },
  actions: {
    readTimeLeft: assign({ remainingMs: ({ context }) => getTimeLeft(context) }),
    refetchStatus: ({ context }) => context.effects.refetchStatus(),
    signalVerdict({ context: { effects, feedback } }) {
      if (feedback) effects.feedback(feedback.response);
    },
  },
  guards: {
    isStatusCompleted: ({ context }) => context.statusCompleted,
    // Also true for an attempt that `start` returned as completed, which then skips the questions.
    isOver: ({ context }) => context.statusCompleted || isAttemptCompleted(context.attempt),
    hasOpenRound: ({ context }) => !!findOpenRound(context.attempt),
    // After a failed timeout the machine is back in `answering` with 0 ms left, and the deadline
    // fires at once; without the flag it would submit over and over. A tap is still accepted then.
    canTimeOut: ({ context }) => !context.timeoutSubmitted && !!findOpenRound(context.attempt),
  },
  delays: { roundDeadline: ({ context }) => getTimeLeft(context), verdict: VERDICT_MS },
}).createMachine({
  id: 'dailyChallenge',
  context: ({ input }) => ({ effects: input, challengeId: null, statusCompleted: false, ...NO_ATTEMPT }),
  initial: 'ready',
  on: {
    STATUS: [
      {
        // A different challenge resets the machine from whatever state it is in. For the same one
        // just the flag changes: `ready`, `startError` and `answering` react to it at once, while
        // `submitting` and `feedback` run on, so that the last verdict is seen.
        guard: ({ context, event }) => event.challengeId !== context.challengeId,
        target: '.ready',
        actions: assign(({ event }) => ({
          ...NO_ATTEMPT,
          challengeId: event.challengeId,
          statusCompleted: event.completed,
        })),
      },
      { actions: assign({ statusCompleted: ({ event }) => event.completed }) },
    ],
  },
  states: {
    ready: {
      always: endWhenStatusSaysSo,
      on: { START: { guard: ({ context }) => context.challengeId !== null, target: 'starting' } },
    },
    starting: {
      invoke: {
        src: 'start',
        input: ({ context }) => context,
        onDone: {
          target: 'advance',
          actions: assign(({ event }) => ({ attempt: event.output, challengeId: event.output.challengeId })),
        },
        onError: 'startError',
      },
    },
    startError: { entry: 'refetchStatus', always: endWhenStatusSaysSo, on: { START: 'starting' } },
    advance: { always: [{ guard: 'isOver', target: 'completed' }, { target: 'answering' }] },
    answering: {
      initial: 'question',
      states: { question: {}, error: { entry: 'refetchStatus' } },
      entry: 'readTimeLeft',
      invoke: { src: 'clock' },
      always: endWhenStatusSaysSo,
      after: {
        roundDeadline: {
          guard: 'canTimeOut',
          target: 'submitting',
          actions: assign(({ context }) => ({ submission: createSubmission(context, null), timeoutSubmitted: true })),
        },
      },
      on: {
        TICK: { actions: 'readTimeLeft' },
        SELECT: {
          guard: 'hasOpenRound',
          target: 'submitting',
          actions: assign({ submission: ({ context, event }) => createSubmission(context, event.memberId) }),
        },
      },
    },
    submitting: {
      invoke: {
        src: 'submit',
        input: ({ context }) => context,
        onDone: {
          target: 'feedback',
          actions: assign(({ context, event: { output: response } }) => ({
            attempt: mergeSubmitResponse(context.attempt, response),
            // The result tells, not what was sent last: a repeated answer is given the verdict of the first.
            feedback: { round: findOpenRound(context.attempt), response, timedOut: response.selectedMemberId === null },
            remainingMs: response.timing.usedRemainingMs,
          })),
        },
        onError: 'answering.error',
      },
    },
    feedback: { entry: 'signalVerdict', after: { verdict: { target: 'advance', actions: assign(NO_ANSWER) } } },
    completed: {},
  },
});

type DailyChallengeSnapshot = SnapshotFrom<typeof challengeMachine>;

/**
 * `answering` is the one state with children, so its value is an object: `{ answering: 'error' }`
 * becomes `submitError`. The other states are plain strings and pass through.
 */
function getPhase({ value }: DailyChallengeSnapshot) {
  if (typeof value === 'string') return value;
  return value.answering === 'error' ? 'submitError' : 'question';
}

/** What the screen reads. The time left is not part of it, so that a tick changes nothing here. */
export function projectDailyChallengeSession(snapshot: DailyChallengeSnapshot) {
  // During the last verdict `completed` is already true while the phase is still `feedback`,
  // because the merged attempt is completed. Likewise `currentRound` may be the next round by
  // then; the one being judged is `feedback.round`.
  const { attempt, feedback } = snapshot.context;
  return {
    phase: getPhase(snapshot),
    completed: snapshot.matches('completed') || isAttemptCompleted(attempt),
    activeAttempt: attempt,
    currentRound: findOpenRound(attempt),
    feedback,
  } as const;
}
