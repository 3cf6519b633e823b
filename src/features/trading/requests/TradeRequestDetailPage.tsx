/*
 * Shows one trade request and lets the viewer answer it. The query supplies the request,
 * `getTradeRequestActions` derives from it what this viewer may do, and the state picks which
 * buttons and notes appear. Answers go through one mutation, shared by both groups of buttons. If
 * it fails, the error stays in the footer until a refresh has read the request again, and the
 * buttons count as busy until then.
 */
import { useLocalSearchParams } from 'expo-router';
import { useLayoutEffect } from 'react';
import { ScrollView } from 'react-native';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useRefetchOnFocus } from '@/core/query/useRefetchOnFocus';
import { useSignedInUserId } from '@/core/session/authStore';
import type { TradeProposalItem } from '@/domain/records/trading';
import { hasAcceptedTradeContact } from '@/domain/trading/decideTradeRequest';
import { getTradeRequestActions } from '@/domain/trading/tradeRequestActions';
import { ignoreSecondTap } from '@/platform/second-tap';
import { Button } from '@/ui/forms/Button';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Heading } from '@/ui/text/Heading';
import { Note } from '@/ui/text/Note';
import { PageTitle } from '@/ui/text/PageTitle';
import { CardThumbnail } from '../CardThumbnail';
import { FirstLoad } from '../loadStates';
import { openTradingTab } from '../openTradingTab';
import { PageFooter } from '../PageFooter';
import { refreshAfterFailure } from '../refreshAfterFailure';
import { TradingError } from '../TradingError';
import { useContentPadding } from '../useContentPadding';
import { useTradeRequestAction } from './mutations';
import { useTradeRequest } from './queries';
import { AcceptedRequestActions, PendingRequestActions } from './requestActions';

/**
 * The key mounts a new page for another id, so that a pending or failed answer to one request
 * can't show up on the next.
 */
export function TradeRequestDetailPage() {
  const { requestId } = useLocalSearchParams<{ requestId: string }>();
  return <TradeRequestDetail key={requestId} requestId={requestId} />;
}

/** One request: its state, the cards of both sides, and what the viewer can do about it. */
function TradeRequestDetail({ requestId }: { requestId: string }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const padding = useContentPadding();
  const viewerId = useSignedInUserId();
  const query = useTradeRequest(requestId);
  // Its chat lies on top of it while the other side completes or closes the trade.
  useRefetchOnFocus(query);
  // One mutation for all answers, so that one in progress marks the others as busy too.
  const action = useTradeRequestAction(requestId);
  const { data: request, isFetching } = query;
  // Each answer brings other buttons, or the same again, to where the last was pressed. They send at once and for good.
  useLayoutEffect(ignoreSecondTap, [request, action.isPending]);
  // Serves the first load as well as a failed answer. The order is fixed: read the request, then
  // clear the mutation's error, and only if reading worked. If it fails again, the error and the
  // busy buttons stay.
  const refresh = () => refreshAfterFailure([query], [action]);

  // Covers the time before the first answer, including a wait for the network. A first load that
  // fails is no longer pending and falls to the next check.
  if (query.isPending) return <FirstLoad isPaused={query.isPaused} onRetry={refresh} />;
  // Past this point both the request and the viewer are known. A failed refetch doesn't lead here
  // as long as an earlier request is still cached.
  if (!request || !viewerId)
    return <TradingError fullScreen error={query.error} onRefresh={refresh} isRefreshing={isFetching} />;

  const { state, activeProposal } = request;
  // With initiator `a` and recipient `b`, the viewer `b` gets `a` and the viewer `a` gets `b`.
  const otherId = viewerId === request.initiatorId ? request.recipientId : request.initiatorId;
  // The proposal keeps the cards of both sides in one array; only `ownerId` tells whose they are.
  // Calling this with the viewer first puts their own lot on top, whoever began the trade.
  const itemsOf = (id: string) => activeProposal.items.filter(({ ownerId }) => ownerId === id);
  // Depends on the viewer as well as the request, so the two sides of one trade can get different
  // buttons.
  const allowed = getTradeRequestActions(request, viewerId);
  // After a failure, what is on the screen may not be what the viewer meant to answer.
  const isBusy = action.isPending || action.isError || isFetching;
  // Both groups of buttons take the same props. `isBusy` is also true during a background refetch,
  // such as the one on focus, since its answer may change what is allowed.
  const actions = { request, allowed, isBusy, onAction: action.mutate };

  return (
    <YStack flex={1}>
      <ScrollView tabIndex={0} contentContainerStyle={[padding, { flexGrow: 1, gap: 20 }]}>
        <PageTitle
          title={t(`trading.request.state.${state}`, state)}
          subtitle={t('trading.request.version', { version: activeProposal.version })}
        />
        <ProposalLot title={t('trading.composer.yourLot')} items={itemsOf(viewerId)} />
        <ProposalLot title={t('trading.composer.theirLot')} items={itemsOf(otherId)} />

        <YStack grow={1} justify="flex-end" gap="3">
          {state === 'needs_update' ? <Note color="warning">{t('trading.errors.unavailableQuantity')}</Note> : null}
          {action.isPending ? <AppSpinner aria-label={t('saving')} /> : null}
          {state === 'pending' || state === 'needs_update' ? (
            <PendingRequestActions {...actions} otherId={otherId} />
          ) : null}
          {allowed.canReleasePauses ? <AcceptedRequestActions {...actions} /> : null}
          {state === 'expired' ? (
            <>
              <Note>{t('trading.errors.expired')}</Note>
              <Button variant="outlined" onPress={openTradingTab}>
                {t('trading.views.matches')}
              </Button>
            </>
          ) : null}
          {state === 'completed' ? <Note color="success">{t('trading.request.completedPrivate')}</Note> : null}
          {hasAcceptedTradeContact(request) ? (
            <Button variant="quiet" onPress={() => navigate(routes.tradingSafety(request.id))}>
              {t('trading.safety.feedbackAndReport')}
            </Button>
          ) : null}
        </YStack>
      </ScrollView>
      {action.isError ? (
        <PageFooter>
          <TradingError error={action.error} onRefresh={refresh} isRefreshing={isFetching} />
        </PageFooter>
      ) : null}
    </YStack>
  );
}

/**
 * Shows every card of one side, in as many lines as it takes, each with its quantity, even if that
 * is 1. A side without cards keeps its heading above an empty row.
 */
function ProposalLot({ title, items }: { title: string; items: TradeProposalItem[] }) {
  return (
    <YStack role="group" aria-label={title} gap="2">
      <Heading level={2}>{title}</Heading>
      <XStack flexWrap="wrap" gap="2">
        {items.map((item) => (
          <CardThumbnail key={item.photocardId} card={item} width={72} quantity={item.quantity} />
        ))}
      </XStack>
    </YStack>
  );
}
