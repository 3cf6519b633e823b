import { useRef } from 'react';
import { randomUuid } from '@/platform/random';
import { apiClient } from './client';
import type { ApiParams } from './requestUrl';

/**
 * For a form that can be sent again after a failure, when perhaps only the answer was lost. The same content keeps its id
 * until it has succeeded, so that the service makes the change once. In another `situation` it is meant anew.
 */
export function useRetryableClient(situation?: unknown) {
  const unanswered = useRef<{ content: string; changeId: string }>(undefined);

  async function send<Data>(method: 'post' | 'patch', path: string, body?: unknown, params?: ApiParams) {
    const content = JSON.stringify([method, path, body, params, situation]);
    if (unanswered.current?.content !== content) unanswered.current = { content, changeId: randomUuid() };
    const answer = await apiClient[method]<Data>(path, body, { params, changeId: unanswered.current.changeId });
    unanswered.current = undefined;
    return answer;
  }

  return {
    post: <Data = unknown>(path: string, body?: unknown) => send<Data>('post', path, body),
    patch: <Data = unknown>(path: string, body: unknown, params?: ApiParams) => send<Data>('patch', path, body, params),
  };
}

export type RetryableClient = ReturnType<typeof useRetryableClient>;
