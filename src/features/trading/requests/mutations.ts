/*
 * Sends the changes of a trade request to the service and brings the query cache in line
 * afterwards. Each hook pairs a request with the helpers of useRequestCache. Proposals and answers
 * return the changed request, which is stored before the lists are marked stale; feedback and
 * reports have none to store and only invalidate. When a proposal or an answer fails, everything
 * under the trading key is marked stale, since the refusal may mean that the cached state is out
 * of date.
 */
import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import type { z } from 'zod';
import { apiClient } from '@/core/api/client';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { TradeRequest, TradeRequestActionResult } from '@/domain/records/trading';
import type { createTradeRequestSchema } from '@/domain/schemas/tradeRequest';
import type { privateTradeFeedbackSchema, reportTradeRequestSchema } from '@/domain/schemas/tradeSafety';
import { useSingleMutation } from '@/ui/forms/useSingleMutation';
import { requestPath } from './queries';

/** What a change of a request does to the cache. Nobody waits for the new reads. */
function useRequestCache() {
  const queryClient = useQueryClient();
  const userId = useSignedInUserId();
  // Invalidation matches by the start of a key, so a root key reaches every query below it. The
  // helper returns nothing on purpose of the flow: TanStack Query awaits a promise that onSuccess
  // returns, which would keep the mutation pending until the new reads end.
  const invalidate = (...keys: QueryKey[]) => {
    for (const queryKey of keys) void queryClient.invalidateQueries({ queryKey });
  };

  return {
    // Uses the same key as useTradeRequest, so an open page of this request shows the new state
    // without waiting for a read.
    store: (request: TradeRequest) =>
      queryClient.setQueryData(queryKeysV3.trading.request(userId, request.id), request),
    invalidateLists: () => invalidate(queryKeysV3.trading.requests(userId), queryKeysV3.trading.matchesRoot(userId)),
    // All of the chat: beside the trade's own conversation, a block also ends the pair's other ones. And the partner's
    // profile counts trades too.
    invalidateContact: () => invalidate(queryKeysV3.chat.all(), queryKeysV3.profile.statsRoot()),
    invalidateTrading: () => invalidate(queryKeysV3.trading.all()),
  };
}

type TradeProposalDraft = z.input<typeof createTradeRequestSchema> & {
  /** Makes it a counterproposal to this request. */
  requestId?: string;
  /**
   * Matters only together with requestId: the version of the proposal that is being countered.
   */
  expectedProposalVersion?: number;
};

/**
 * One hook for both kinds of proposal, told apart by requestId. With an id, only the version and
 * the items are posted, and recipientId and source are left out; without one, recipientId, source
 * and items create a new request.
 */
export function useSaveTradeProposal() {
  const cache = useRequestCache();
  const { post } = useRetryableClient();
  return useSingleMutation({
    mutationFn: async ({ requestId, expectedProposalVersion, recipientId, source, items }: TradeProposalDraft) => {
      const { data } = requestId
        ? await post<TradeRequest>(`${requestPath(requestId)}/counter`, { expectedProposalVersion, items })
        : await post<TradeRequest>('/trading/requests', { recipientId, source, items });
      return data;
    },
    onSuccess: (request) => {
      cache.store(request);
      cache.invalidateLists();
    },
    onError: cache.invalidateTrading,
  });
}

/** An answer names the proposal that the viewer has seen: another one may have come since. */
export type TradeAction =
  | { name: 'accept'; proposalVersion: number }
  | { name: 'decline' | 'cancel'; expectedProposalVersion: number }
  | { name: 'release-pauses' | 'confirm-completion' | 'close' };

/**
 * The name becomes the end of the path and the remaining fields become the body. For { name:
 * 'decline', expectedProposalVersion: 3 } the path ends in /decline and the body is {
 * expectedProposalVersion: 3 }; 'close' posts an empty object. Renaming an action in TradeAction
 * therefore changes the address that is called.
 */
export function useTradeRequestAction(requestId: string) {
  const cache = useRequestCache();
  const { post } = useRetryableClient();
  return useSingleMutation({
    mutationFn: async ({ name, ...body }: TradeAction) => {
      const path = `${requestPath(requestId)}/${name}`;
      const { data } = await post<TradeRequest | TradeRequestActionResult>(path, body);
      // The answer is either the request itself or an object that holds it under 'request'. Both
      // come out as a plain TradeRequest, which the store needs for its id.
      return 'request' in data ? data.request : data;
    },
    onSuccess: (request) => {
      cache.store(request);
      cache.invalidateLists();
      cache.invalidateContact();
    },
    onError: cache.invalidateTrading,
  });
}

export type TradeFeedback = z.input<typeof privateTradeFeedbackSchema>;

/**
 * Neither mutation puts anything into the cache for the request itself, and errors are left to the
 * page that calls the hook.
 */
export function useTradeSafetyActions(requestId: string) {
  const cache = useRequestCache();
  const { post } = useRetryableClient();
  const feedback = useSingleMutation({
    mutationFn: (body: TradeFeedback) => apiClient.put(`${requestPath(requestId)}/feedback`, body),
    onSuccess: cache.invalidateLists,
  });
  const report = useSingleMutation({
    mutationFn: (body: z.input<typeof reportTradeRequestSchema>) => post(`${requestPath(requestId)}/report`, body),
    // Unlike feedback, a report can carry a block, so the chats are marked stale as well.
    onSuccess: () => {
      cache.invalidateLists();
      cache.invalidateContact();
    },
  });
  return { feedback, report };
}
