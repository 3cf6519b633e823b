/*
 * Draws the buttons for a trade request in two stages: while it is pending and after it was
 * accepted. Nothing is sent from here: a press hands a TradeAction to the parent's onAction or
 * navigates. The parent also passes in which actions are allowed and whether one is running. The
 * pending stage reads the viewer's own trading settings too, since accepting and countering need
 * an active status.
 */
import MessageCircle from 'lucide-react-native/icons/message-circle';
import { XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { TradeRequest } from '@/domain/records/trading';
import type { TradeRequestActions } from '@/domain/trading/tradeRequestActions';
import { Button } from '@/ui/forms/Button';
import { RetryNotice } from '@/ui/states/RetryNotice';
import { Note } from '@/ui/text/Note';
import { useTradingSettings } from '../queries';
import { TradingWarning } from '../TradingWarning';
import type { TradeAction } from './mutations';

/**
 * allowed decides mostly what is shown, isBusy what can be pressed.
 */
interface RequestActionsProps {
  request: TradeRequest;
  allowed: TradeRequestActions;
  isBusy: boolean;
  onAction: (action: TradeAction) => void;
}

/** While a request waits for an answer. Who has stopped trading can still decline or cancel. */
export function PendingRequestActions({
  request,
  otherId,
  allowed,
  isBusy,
  onAction,
}: RequestActionsProps & { otherId: string }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const settings = useTradingSettings();
  // False while the settings load or after they failed to, so accepting and countering wait for a
  // known 'active'. Declining and cancelling don't look at it.
  const isActive = settings.data?.status === 'active';
  // The version of the proposal on the screen goes along with each answer: as proposalVersion for
  // accepting, as expectedProposalVersion for declining and cancelling. It must come from the same
  // request object that is displayed, or the viewer would answer a proposal they haven't seen.
  const { version } = request.activeProposal;

  // The settings lead to one of four views: nothing extra while they load, a retry notice if they
  // failed without data, a note with a link to the settings if the status isn't active, and
  // nothing extra if it is. A viewer who may respond but not accept still sees the accept button,
  // disabled. Countering sends no action: it opens the composer with the other user's id, the
  // source and this request's id.
  return (
    <>
      <TradingWarning>{t('trading.safety.acceptCopy')}</TradingWarning>
      {!settings.data && settings.isError ? (
        <RetryNotice text={t('trading.errors.settings')} onRetry={settings.refetch} />
      ) : null}
      {isActive || !settings.data ? null : (
        <>
          <Note>{t('trading.errors.pairUnavailable')}</Note>
          <Button variant="outlined" onPress={() => navigate(routes.settingsTrading())}>
            {t('trading.settings.title')}
          </Button>
        </>
      )}
      {allowed.canRespond ? (
        <>
          <Button
            size="lg"
            theme="active"
            disabled={isBusy || !isActive || !allowed.canAccept}
            onPress={() => onAction({ name: 'accept', proposalVersion: version })}
          >
            {t('trading.request.accept')}
          </Button>
          <XStack flexWrap="wrap" gap="2">
            <Button
              grow={1}
              variant="outlined"
              disabled={isBusy || !isActive}
              onPress={() => navigate(routes.tradingComposer(otherId, request.source, request.id))}
            >
              {t('trading.request.counter')}
            </Button>
            <Button
              grow={1}
              variant="outlined"
              color="danger"
              disabled={isBusy}
              onPress={() => onAction({ name: 'decline', expectedProposalVersion: version })}
            >
              {t('trading.request.decline')}
            </Button>
          </XStack>
        </>
      ) : null}
      {allowed.canCancel ? (
        <Button
          variant="outlined"
          color="danger"
          disabled={isBusy}
          onPress={() => onAction({ name: 'cancel', expectedProposalVersion: version })}
        >
          {t('trading.request.cancel')}
        </Button>
      ) : null}
    </>
  );
}

/** From the acceptance on, also once the trade is completed. */
export function AcceptedRequestActions({ request, allowed, isBusy, onAction }: RequestActionsProps) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // Taken out into a constant so that the check for a conversation still holds inside the press
  // handler, where TypeScript would not keep it for a property of request.
  const { conversationId } = request;

  // The chat button ignores isBusy, as it only navigates. Releasing the pauses is offered
  // throughout this stage, while confirming and closing both need canClose. Within that, a false
  // canConfirmCompletion is shown as the viewer's own confirmation already given. Once canClose is
  // false, only the chat and the release remain.
  return (
    <>
      {conversationId ? (
        <Button size="lg" theme="active" icon={MessageCircle} onPress={() => navigate(routes.chat(conversationId))}>
          {t('trading.request.openChat')}
        </Button>
      ) : null}
      <Note>{t('trading.safety.releaseCopy')}</Note>
      <Button variant="outlined" disabled={isBusy} onPress={() => onAction({ name: 'release-pauses' })}>
        {t('trading.request.releasePauses')}
      </Button>
      {allowed.canClose ? (
        <>
          <Note>{t('trading.safety.completionCopy')}</Note>
          {allowed.canConfirmCompletion ? (
            <Button variant="outlined" disabled={isBusy} onPress={() => onAction({ name: 'confirm-completion' })}>
              {t('trading.request.confirmCompletion')}
            </Button>
          ) : (
            <Note color="success">{t('trading.request.personallyConfirmed')}</Note>
          )}
          <Button variant="outlined" color="danger" disabled={isBusy} onPress={() => onAction({ name: 'close' })}>
            {t('trading.request.close')}
          </Button>
        </>
      ) : null}
    </>
  );
}
