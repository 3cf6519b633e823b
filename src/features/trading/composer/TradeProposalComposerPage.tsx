/*
 * Lets the signed-in user put together a trade request or a counterproposal and send it. The outer
 * component checks the session and the link, then mounts `Composer`, whose state comes from
 * `useProposalComposer`. Both lots write to one selection, told apart by owner, and the footer
 * sends it. A successful save then leads to the page of the request.
 */
import { router, useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useSignedInUserId } from '@/core/session/authStore';
import { tradeRequestSources } from '@/domain/enums/trading';
import type { TradeRequest } from '@/domain/records/trading';
import { Button } from '@/ui/forms/Button';
import { MainButton } from '@/ui/forms/MainButton';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { LoadingState } from '@/ui/states/LoadingState';
import { Note } from '@/ui/text/Note';
import { PageTitle } from '@/ui/text/PageTitle';
import { getTradingErrorKey } from '../errorKey';
import { FirstLoad, IncompleteLink } from '../loadStates';
import { PageFooter } from '../PageFooter';
import { trackTradingEvent } from '../trackTradingEvent';
import { TradingError } from '../TradingError';
import { TradingWarning } from '../TradingWarning';
import { LotSelector } from './LotSelector';
import { type ComposerTarget, useProposalComposer } from './useProposalComposer';

export function TradeProposalComposerPage() {
  // The type is a mere claim about what the link holds, so the values are checked below.
  const params = useLocalSearchParams<{ candidateId?: string; requestId?: string; source?: string }>();
  const viewerId = useSignedInUserId();
  const { candidateId } = params;
  // An empty `requestId` counts as none and opens a new request instead of a counterproposal.
  const requestId = params.requestId || undefined;
  // An unknown or missing source becomes `mutual_match`, so what is tracked and sent is a value
  // from the list.
  const source = tradeRequestSources.find((known) => known === params.source) ?? 'mutual_match';

  useEffect(() => trackTradingEvent('trade_request_composer_opened', { source }), [source]);

  if (!viewerId) return <LoadingState message={null} />;
  if (!candidateId) return <IncompleteLink />;
  // Another candidate or request mounts a fresh composer; otherwise the picked cards and the
  // proposal version of the previous one would stay in its state.
  return <Composer key={`${candidateId}:${requestId}`} {...{ viewerId, candidateId, requestId, source }} />;
}

/**
 * The order of the returns below matters: a sent proposal comes before loading, loading before
 * failure, and failure before an obstacle. The form appears when none of them holds.
 */
function Composer(target: ComposerTarget) {
  const { t } = useAppTranslation();
  const composer = useProposalComposer(target);
  const { lots, selection, changeQuantity, refresh, isRefreshing, loadError, obstacleKey } = composer;

  useOpenSentRequest(composer.save.data, target.requestId);

  // Once sent, the proposal is the viewer's own, which must not show as an obstacle while the page leaves.
  if (composer.save.isSuccess) return <LoadingState message={null} />;
  if (composer.isLoading) return <FirstLoad isPaused={composer.isPaused} onRetry={refresh} />;
  // `loadError` comes from a query without data. If a later read fails but older data is still
  // there, the form stays.
  if (!lots.data || loadError) {
    return (
      <TradingError fullScreen error={loadError} onRefresh={refresh} isRefreshing={isRefreshing}>
        <RequestsButton />
      </TradingError>
    );
  }
  // The selection lives in the hook above this return, so what was picked outlasts the time in
  // which the obstacle is shown.
  if (obstacleKey) {
    return (
      <YStack p="4" gap="2">
        <Note>{t(obstacleKey)}</Note>
        <RetryButton onRetry={refresh}>{t('refresh')}</RetryButton>
        <RequestsButton />
      </YStack>
    );
  }

  return (
    <YStack flex={1}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ padding: 16, gap: 20 }}>
        <PageTitle
          title={target.requestId ? t('trading.composer.counterTitle') : t('trading.composer.title')}
          subtitle={t('trading.composer.description')}
        />
        <LotSelector
          title={t('trading.composer.yourLot')}
          ownerId={target.viewerId}
          cards={lots.data.viewerItems}
          pages={lots.viewer}
          selection={selection}
          onStep={changeQuantity}
        />
        <LotSelector
          title={t('trading.composer.theirLot')}
          ownerId={target.candidateId}
          cards={lots.data.candidateItems}
          pages={lots.candidate}
          selection={selection}
          onStep={changeQuantity}
        />
        <TradingWarning title={t('trading.safety.beforeRequest')}>{t('trading.safety.requestCopy')}</TradingWarning>
      </ScrollView>
      <ProposalSubmitActions composer={composer} />
    </YStack>
  );
}

/** Only with the focus: an answer that comes later must not take away whatever page is open by then. */
function useOpenSentRequest(sent: TradeRequest | undefined, counteredId: string | undefined) {
  const navigate = useNavigateIntent();
  const isFocused = useIsFocused();
  // Undefined until the save has returned a request, which keeps the effect below idle.
  const path = sent && routes.tradingRequest(sent.id);

  // `isFocused` is a dependency, so an answer that came while another page was open is followed
  // once this one has the focus again.
  useEffect(() => {
    if (!path || !isFocused) return;
    // The page of a countered request lies below already.
    if (counteredId) router.dismissTo(path);
    else navigate(path, { method: 'replace' });
  }, [path, isFocused, counteredId, navigate]);
}

/**
 * `canSend` asks for an idle save, so after a failed one the button stays disabled until the save
 * is reset; the refresh beside the error is the way on.
 */
function ProposalSubmitActions({ composer }: { composer: ReturnType<typeof useProposalComposer> }) {
  const { t } = useAppTranslation();
  const { lots, save, refresh, isRefreshing, canSend, send } = composer;

  // The partner may have stopped trading while the page was open, or a request was made all the same: the lots are then
  // refused, and say why. A read that merely failed is no concern of what is sent.
  const isRefused = getTradingErrorKey(lots.viewer.error) !== 'trading.errors.action';
  // A refusal goes before the error of the save. Without an error on the viewer's lot the key is
  // the general one, so `isRefused` is false and the save's error, if there is one, is shown.
  const error = isRefused ? lots.viewer.error : save.error;

  return (
    <PageFooter>
      {error ? (
        <TradingError error={error} onRefresh={refresh} isRefreshing={isRefreshing}>
          <RequestsButton />
        </TradingError>
      ) : null}
      <MainButton aria-busy={save.isPending} disabled={!canSend} onPress={send}>
        {save.isPending ? t('saving') : t('trading.composer.send')}
      </MainButton>
    </PageFooter>
  );
}

/**
 * Replaces the composer, so that going back from the requests doesn't return to it.
 */
function RequestsButton() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  return (
    <Button variant="outlined" onPress={() => navigate(routes.tradingRequests(), { method: 'replace' })}>
      {t('trading.views.requests')}
    </Button>
  );
}
