import { useRef } from 'react';
import { randomUuid } from '@/platform/random';

/**
 * For what can be sent again after a failure, when perhaps only the answer was lost: the same content keeps its id until it
 * has succeeded, so that the service takes it once.
 */
export function useRetryId() {
  const unanswered = useRef<{ content: string; id: string }>(undefined);
  return {
    getId(sent: unknown): string {
      const content = JSON.stringify(sent);
      if (unanswered.current?.content !== content) unanswered.current = { content, id: randomUuid() };
      return unanswered.current.id;
    },
    /** Call it after each success: the same content is meant anew from then on. */
    endId() {
      unanswered.current = undefined;
    },
  };
}
