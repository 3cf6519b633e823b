import { useCallback, useState } from 'react';
import type { TradeRequestSource } from '@/domain/enums/trading';
import type { TradeRequest, TradingLot } from '@/domain/records/trading';
import { getTradeComposerError } from '@/domain/trading/tradeRequestActions';
import { useTradingSettings } from '../queries';
import { refreshAfterFailure } from '../refreshAfterFailure';
import { useSaveTradeProposal } from '../requests/mutations';
import { useTradeRequest } from '../requests/queries';
import { useTradingCandidateLots } from './queries';
import { emptySelection, getSelectedItems, selectWhatIsLeft, stepQuantity } from './selection';

export interface ComposerTarget {
  viewerId: string;
  candidateId: string;
  source: TradeRequestSource;
  /** Of the request that is countered. */
  requestId?: string;
}

/** The cards of a new request or a counterproposal while they are chosen. */
export function useProposalComposer({ viewerId, candidateId, source, requestId }: ComposerTarget) {
  const lots = useTradingCandidateLots(candidateId, requestId);
  const settings = useTradingSettings();
  const request = useTradeRequest(requestId);
  const save = useSaveTradeProposal();
  const [selection, setSelection] = useState(emptySelection);
  // The version that the viewer has seen. One that a later read brings is not theirs to answer.
  const [prefilledVersion, setPrefilledVersion] = useState<number>();

  const awaitsPrefill = requestId !== undefined && prefilledVersion === undefined;
  const isSettled = [lots.viewer, lots.candidate, request].every(({ fetchStatus }) => fetchStatus === 'idle');
  if (awaitsPrefill && isSettled && request.data && lots.data) {
    const { items, version } = request.data.activeProposal;
    setSelection(selectWhatIsLeft(items, lots.data));
    setPrefilledVersion(version);
  }

  const queries = [lots.viewer, lots.candidate, settings, ...(requestId ? [request] : [])];
  const isRefreshing = queries.some(({ isFetching }) => isFetching);
  const items = getSelectedItems(selection);
  const hasBothSides = [viewerId, candidateId].every((id) => items.some(({ ownerId }) => ownerId === id));

  return {
    lots,
    selection,
    save,
    isRefreshing,
    isLoading: queries.some(({ isPending }) => isPending),
    isPaused: queries.some(({ isPaused }) => isPaused),
    /** Of a query that has nothing to show. */
    loadError: queries.find(({ data }) => !data)?.error,
    obstacleKey: settings.data && getTradeComposerError(settings.data, viewerId, requestId, request.data),
    canSend: hasBothSides && !awaitsPrefill && save.isIdle && !isRefreshing,
    changeQuantity: useCallback((ownerId: string, card: TradingLot, step: number) => {
      setSelection((current) => stepQuantity(current, ownerId, card, step));
    }, []),
    refresh: () => {
      setSelection(emptySelection);
      setPrefilledVersion(undefined);
      return refreshAfterFailure(queries, [save]);
    },
    send: (onSuccess: (saved: TradeRequest) => void) => {
      const draft = { requestId, expectedProposalVersion: prefilledVersion, recipientId: candidateId, source, items };
      save.mutate(draft, { onSuccess });
    },
  };
}
