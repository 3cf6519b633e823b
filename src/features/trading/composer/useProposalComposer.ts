import { useCallback, useState } from 'react';
import type { TradeRequestSource } from '@/domain/enums/trading';
import type { TradingLot } from '@/domain/records/trading';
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
  // Of the proposal that the viewer answers. One that a later read brings is not theirs to answer until they refresh.
  const [version, setVersion] = useState<number>();
  const [isOutdated, setIsOutdated] = useState(true);

  const isSettled = [lots.viewer, lots.candidate, request].every(({ fetchStatus }) => fetchStatus === 'idle');
  if (isOutdated && isSettled && lots.data && (!requestId || request.data)) {
    const proposal = request.data?.activeProposal;
    const picked = proposal?.version === version ? getSelectedItems(selection) : proposal?.items;
    setSelection(selectWhatIsLeft(picked ?? [], lots.data));
    setVersion(proposal?.version);
    setIsOutdated(false);
  }

  const queries = [lots.viewer, lots.candidate, settings, ...(requestId ? [request] : [])];
  const isRefreshing = queries.some(({ isFetching }) => isFetching);
  const items = getSelectedItems(selection);
  const isFirstRead = requestId !== undefined && version === undefined;
  const hasBothSides = [viewerId, candidateId].every((id) => items.some(({ ownerId }) => ownerId === id));

  return {
    lots,
    selection,
    save,
    isRefreshing,
    // The proposal's cards would replace what is picked before they are known.
    isLoading: queries.some(({ isPending }) => isPending) || (isFirstRead && !isSettled),
    isPaused: queries.some(({ isPaused }) => isPaused),
    /** Of a query that has nothing to show. */
    loadError: queries.find(({ data }) => !data)?.error,
    obstacleKey: settings.data && getTradeComposerError(settings.data, viewerId, requestId, request.data),
    canSend: hasBothSides && !isOutdated && save.isIdle && !isRefreshing,
    changeQuantity: useCallback((ownerId: string, card: TradingLot, step: number) => {
      setSelection((current) => stepQuantity(current, ownerId, card, step));
    }, []),
    /** Keeps what is picked, as far as the lots still hold it, unless the other side has changed the proposal. */
    refresh: () => {
      setIsOutdated(true);
      return refreshAfterFailure(queries, [save]);
    },
    send: () => save.mutate({ requestId, expectedProposalVersion: version, recipientId: candidateId, source, items }),
  };
}
