/*
 * Holds the rules by which a photo goes from pending through uploading and creating to submitted
 * or failed. The item's status serves as the machine's state and the item itself as its context,
 * so nothing has to be kept running between events. `transitionContributionItem` works out the
 * next item, `acceptsEvent` asks without changing anything, and the submission view sums up a
 * batch with the same rules.
 */
import { assign, setup, transition } from 'xstate';
import type { PhotocardProposalBody } from '../form/proposalBody';
import type { ScanUploadResult } from '../photos/uploadScanImage';
import type { ContributionFailure, ContributionItem } from './contributionItem';

/**
 * An event that the present state has no transition for, or whose guard says no, changes nothing.
 * That is why RECOVER can be sent to a whole batch and only touches photos in uploading or
 * creating.
 */
export type ContributionItemEvent =
  | { type: 'PREPARE'; proposalBody: PhotocardProposalBody }
  | { type: 'START' }
  | { type: 'UPLOADED'; image: ScanUploadResult }
  | { type: 'CREATED'; photocardId: string }
  | { type: 'FAILED'; failure: ContributionFailure }
  /** The app has started, and no request of its last run is under way any more. */
  | { type: 'RECOVER' }
  | { type: 'RETRY' }
  | { type: 'RESUME' };

/** Failures that were not the photo's fault. */
const RESUMABLE_CODES = new Set(['interrupted', 'session-expired', 'network-unavailable']);

const interruption = (stage: ContributionFailure['stage']): ContributionFailure => ({
  code: 'interrupted',
  retryable: true,
  stage,
});

/**
 * `clearFailure` keeps the upload key unless the failure was "upload-expired". After a failed
 * creation the next START can thus skip the upload, while an expired one is uploaded again.
 */
const itemMachine = setup({
  types: { context: {} as ContributionItem, input: {} as ContributionItem, events: {} as ContributionItemEvent },
  actions: {
    clearFailure: assign(({ context: { lastError, uploadKey } }) => ({
      lastError: null,
      uploadKey: lastError?.code === 'upload-expired' ? null : uploadKey,
    })),
    fail: assign((_, lastError: ContributionFailure) => ({ lastError })),
  },
}).createMachine({
  id: 'contribution-item',
  context: ({ input }) => input,
  initial: 'pending',
  states: {
    pending: {
      on: {
        PREPARE: {
          // The first body stays. Preparing again after a retry would otherwise lose the source
          // dimensions that UPLOADED merged into it.
          guard: ({ context }) => !context.proposalBody,
          actions: assign(({ event }) => ({ proposalBody: event.proposalBody })),
        },
        RESUME: 'pending',
        START: [
          {
            // The first guard that holds wins, so this one must precede the more general one, or
            // an uploaded photo would be uploaded twice. Without a proposal body neither holds and
            // the photo stays pending.
            guard: ({ context }) => Boolean(context.proposalBody && context.uploadKey),
            target: 'creating',
            actions: 'clearFailure',
          },
          { guard: ({ context }) => Boolean(context.proposalBody), target: 'uploading', actions: 'clearFailure' },
        ],
      },
    },
    uploading: {
      on: {
        UPLOADED: {
          target: 'creating',
          actions: assign(({ context: { proposalBody }, event: { image } }) => ({
            uploadKey: image.imageKey,
            proposalBody: proposalBody && { ...proposalBody, ...image.sourceDimensions },
          })),
        },
        FAILED: { target: 'failed', actions: { type: 'fail', params: ({ event }) => event.failure } },
        RECOVER: { target: 'failed', actions: { type: 'fail', params: interruption('upload') } },
      },
    },
    creating: {
      on: {
        CREATED: { target: 'submitted', actions: assign(({ event }) => ({ photocardId: event.photocardId })) },
        FAILED: { target: 'failed', actions: { type: 'fail', params: ({ event }) => event.failure } },
        RECOVER: { target: 'failed', actions: { type: 'fail', params: interruption('create') } },
      },
    },
    failed: {
      on: {
        RETRY: {
          guard: ({ context }) => context.lastError?.retryable === true,
          target: 'pending',
          actions: 'clearFailure',
        },
        RESUME: {
          // Narrower than RETRY: a "backend-timeout" marked retryable can be retried by itself,
          // but isn't taken along when the batch resumes, whereas "network-unavailable" is.
          guard: ({ context: { lastError } }) => lastError?.retryable === true && RESUMABLE_CODES.has(lastError.code),
          target: 'pending',
          actions: 'clearFailure',
        },
      },
    },
    submitted: {},
  },
});

/** No machine runs: an item is its own stored state. The snapshot's `can` tells whether it would take an event. */
const getContributionItemSnapshot = (item: ContributionItem) =>
  itemMachine.resolveState({ value: item.status, context: item });

/** Gives the very same item when the event changes nothing. */
export function transitionContributionItem(item: ContributionItem, event: ContributionItemEvent): ContributionItem {
  // A pure computation: it returns the next snapshot and starts no actor. An `assign` makes a new
  // context object, so comparing by identity is enough to notice a change.
  const [{ value, context }] = transition(itemMachine, getContributionItemSnapshot(item), event);
  return value === item.status && context === item ? item : { ...context, status: value };
}

/**
 * Guards count too, so a failed photo whose error isn't retryable accepts neither RETRY nor
 * RESUME.
 */
export const acceptsEvent = (item: ContributionItem, type: 'RECOVER' | 'RETRY' | 'RESUME'): boolean =>
  getContributionItemSnapshot(item).can({ type });

/** How a batch stands as a whole. */
export function getContributionSubmissionView(items: readonly ContributionItem[]) {
  // Pending photos count as resumable as well, since RESUME has a target in that state even though
  // it alters nothing. `isComplete` checks the length because `every` holds for an empty list.
  return {
    hasActiveItems: items.some((item) => acceptsEvent(item, 'RECOVER')),
    hasPreparedSession: items.some(({ proposalBody }) => proposalBody !== null),
    retryableFailedIds: items.filter((item) => acceptsEvent(item, 'RETRY')).map(({ id }) => id),
    hasResumableItems: items.some((item) => acceptsEvent(item, 'RESUME')),
    isComplete: items.length > 0 && items.every(({ status }) => status === 'submitted'),
  };
}
