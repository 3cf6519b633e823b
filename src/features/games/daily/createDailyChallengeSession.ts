import { createActor } from 'xstate';
import { challengeMachine, type DailyChallengeEffects } from './challengeMachine';

/** Runs while anybody listens. When the last one leaves, clock and calls stop, and the next starts afresh. */
export function createDailyChallengeSession(effects: DailyChallengeEffects) {
  const createMachineActor = () => createActor(challengeMachine, { input: effects });
  let actor = createMachineActor();
  let listenerCount = 0;
  return {
    start: () => actor.send({ type: 'START' }),
    selectChoice: (memberId: string) => actor.send({ type: 'SELECT', memberId }),
    syncStatus: (status: { challengeId: string; completed: boolean }) => actor.send({ type: 'STATUS', ...status }),
    getSnapshot: () => actor.getSnapshot(),
    subscribe: (listener: () => void) => {
      if (actor.getSnapshot().status === 'stopped') actor = createMachineActor();
      const subscription = actor.subscribe(listener);
      listenerCount += 1;
      actor.start();
      return () => {
        subscription.unsubscribe();
        listenerCount -= 1;
        if (listenerCount === 0) actor.stop();
      };
    },
  };
}

/** All that a countdown needs of the session. */
export type RoundClock = Pick<ReturnType<typeof createDailyChallengeSession>, 'subscribe' | 'getSnapshot'>;
