import { assign, fromPromise, setup } from 'xstate';
import { type DropZoneItem, preparationError } from './dropZoneItem';
import { importDropZoneSource, optimizeDropZoneItem, resolveDropZoneItem } from './preparationSteps';

type Context = {
  item: DropZoneItem;
  /** Every step passes through here: a stopped machine doesn't wait for its step, but its owner has to. */
  track: (step: Promise<DropZoneItem>) => Promise<DropZoneItem>;
};

const step = (run: (context: Context, signal: AbortSignal) => Promise<DropZoneItem>) =>
  fromPromise<DropZoneItem, Context>(({ input, signal }) => input.track(run(input, signal)));

/** Runs a step on the item, and goes on to `target` with its result. */
const invokeStep = <Step extends string>(src: Step, target: string) =>
  ({
    src,
    input: ({ context }: { context: Context }) => context,
    onDone: {
      target,
      actions: { type: 'keep', params: ({ event }: { event: { output: DropZoneItem } }) => event.output },
    },
    onError: {
      target: 'error',
      actions: { type: 'fail', params: ({ event }: { event: { error: unknown } }) => ({ failure: event.error }) },
    },
  }) as const;

const UNPREPARED = { cachedUri: null, fileSize: 0, error: null };

/** Takes one photo from the picker's file to a JPEG that is ready for upload, skipping what has been done before. */
export const dropZonePreparationMachine = setup({
  types: { context: {} as Context, input: {} as Context },
  actors: {
    resolve: step(({ item }) => resolveDropZoneItem(item)),
    import: step(({ item }, signal) => importDropZoneSource(item, signal)),
    optimize: step(({ item }, signal) => optimizeDropZoneItem(item, signal)),
  },
  actions: {
    keep: assign((_, item: DropZoneItem) => ({ item })),
    begin: assign(({ context }, status: 'importing' | 'optimizing') => ({
      item: { ...context.item, ...UNPREPARED, status },
    })),
    // The staged copy stays, so that a retry needn't import again.
    fail: assign(({ context }, { failure }: { failure: unknown }) => ({
      item: { ...context.item, ...UNPREPARED, status: 'error' as const, error: preparationError(failure) },
    })),
  },
}).createMachine({
  context: ({ input }) => input,
  initial: 'queued',
  states: {
    queued: { invoke: invokeStep('resolve', 'resolved') },
    resolved: {
      always: [
        { guard: ({ context }) => context.item.status === 'ready', target: 'ready' },
        { guard: ({ context }) => context.item.status === 'error', target: 'error' },
        { guard: ({ context }) => context.item.stagedUri !== null, target: 'optimizing' },
        { target: 'importing' },
      ],
    },
    importing: { entry: { type: 'begin', params: 'importing' }, invoke: invokeStep('import', 'optimizing') },
    optimizing: { entry: { type: 'begin', params: 'optimizing' }, invoke: invokeStep('optimize', 'ready') },
    ready: { type: 'final' },
    error: { type: 'final' },
  },
});
