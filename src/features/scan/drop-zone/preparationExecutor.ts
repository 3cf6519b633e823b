import { createActor, toPromise } from 'xstate';
import { deleteFileBestEffort } from '../photos/DropZoneFileStorage';
import { type DropZoneItem, getItemFiles } from './dropZoneItem';
import { discardPickedFile } from './pickedFiles';
import { dropZonePreparationMachine } from './preparationMachine';

/** Decoded photos are large: more at once would cost memory and gain no time. */
const CONCURRENCY = 2;

type Owner = {
  getItem: (id: string) => DropZoneItem | undefined;
  update: (id: string, item: DropZoneItem) => void;
};

type Run = { item: DropZoneItem; isCancelled: boolean; stop?: () => void };

/** Prepares photos in the order in which they were scheduled, and tells their owner of every change. */
export function createDropZonePreparationExecutor({ getItem, update }: Owner) {
  const runs = new Map<string, Run>();
  const waiting: Run[] = [];
  let runningCount = 0;

  function deleteOrphans(scheduled: DropZoneItem, final: DropZoneItem) {
    const current = getItem(scheduled.id);
    const named = current ? getItemFiles(current) : [];
    for (const uri of new Set([scheduled.cachedUri, ...getItemFiles(final)])) {
      if (uri && !named.includes(uri)) deleteFileBestEffort(uri);
    }
    if (current?.stagedUri) discardPickedFile(current.source);
  }

  async function prepare(run: Run) {
    const { item } = run;
    if (run.isCancelled || !getItem(item.id)) return;

    let lastStep: Promise<unknown> | undefined;
    const track = (step: Promise<DropZoneItem>) => (lastStep = step);
    const actor = createActor(dropZonePreparationMachine, { input: { item, track } });
    run.stop = () => actor.stop();
    actor.subscribe(({ value, context }) => {
      if (value !== 'queued' && !run.isCancelled) update(item.id, context.item);
    });
    try {
      await toPromise(actor.start());
    } finally {
      await lastStep?.catch(() => {});
      deleteOrphans(item, actor.getSnapshot().context.item);
    }
  }

  function startWaiting() {
    for (const run of waiting.splice(0, CONCURRENCY - runningCount)) {
      runningCount += 1;
      void prepare(run).finally(() => {
        if (runs.get(run.item.id) === run) runs.delete(run.item.id);
        runningCount -= 1;
        startWaiting();
      });
    }
  }

  /** Ignored for an item that is waiting or running already. */
  function schedule(item: DropZoneItem) {
    if (runs.has(item.id)) return;
    const run = { item, isCancelled: false };
    runs.set(item.id, run);
    waiting.push(run);
    startWaiting();
  }

  /** The owner hears no more of the item. Its step still ends, and keeps its slot until then. */
  function cancel(id: string) {
    const run = runs.get(id);
    if (!run) return;
    runs.delete(id);
    run.isCancelled = true;
    run.stop?.();
  }

  function cancelAll() {
    for (const id of runs.keys()) cancel(id);
  }

  return { schedule, cancel, cancelAll };
}
