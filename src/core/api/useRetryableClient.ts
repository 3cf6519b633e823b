import { apiClient } from './client';
import type { ApiParams } from './requestUrl';
import { useRetryId } from './useRetryId';

/** Sends forms that can be sent again, each under its `useRetryId`. In another `situation` the same form is meant anew. */
export function useRetryableClient(situation?: unknown) {
  const { getId, endId } = useRetryId();

  async function send<Data>(method: 'post' | 'patch', path: string, body?: unknown, params?: ApiParams) {
    const changeId = getId([method, path, body, params, situation]);
    const answer = await apiClient[method]<Data>(path, body, { params, changeId });
    endId();
    return answer;
  }

  return {
    post: <Data = unknown>(path: string, body?: unknown) => send<Data>('post', path, body),
    patch: <Data = unknown>(path: string, body: unknown, params?: ApiParams) => send<Data>('patch', path, body, params),
  };
}

export type RetryableClient = ReturnType<typeof useRetryableClient>;
