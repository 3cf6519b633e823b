import { useState, useSyncExternalStore } from 'react';
import { createActor } from 'xstate';
import type { ScanUploadSource } from '../../photos/prepareScanUploadSource';
import { projectScan, type RetainSource, scanMachine } from './scanMachine';

/** Owns one scan for one subscriber. Unsubscribing aborts whatever is under way; the next subscriber starts afresh. */
export function createScanProcessingCoordinator() {
  let actor = createActor(scanMachine);
  return {
    scan: (source: ScanUploadSource, retainSource?: RetainSource) => actor.send({ type: 'SCAN', source, retainSource }),
    retry: () => actor.send({ type: 'RETRY' }),
    getSnapshot: () => actor.getSnapshot(),
    subscribe(listener: () => void) {
      if (actor.getSnapshot().status === 'stopped') actor = createActor(scanMachine);
      const subscription = actor.subscribe(listener);
      actor.start();
      return () => {
        subscription.unsubscribe();
        actor.stop();
      };
    },
  };
}

/** A scan that lives as long as its screen. */
export function useScanProcessing(retainSource?: RetainSource) {
  const [{ scan, retry, subscribe, getSnapshot }] = useState(createScanProcessingCoordinator);
  const snapshot = useSyncExternalStore(subscribe, getSnapshot);
  return { ...projectScan(snapshot), scan: (source: ScanUploadSource) => scan(source, retainSource), retry };
}
