/*
 * Lets the viewer of an accepted trade send private feedback or report the other collector. The
 * route's requestId picks the request, whose current data decides whether a load state, a note or
 * the form is shown. Three buttons feed two mutations, feedback and report, which share the
 * comment, the busy flag and the place for errors. Success of either one leads back out through an
 * effect, while a failure keeps the form with its input and shows the error in the footer.
 */
import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { Separator, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { goBackOr } from '@/core/navigation/goBack';
import { routes } from '@/core/navigation/routes';
import { type UserReportReason, userReportReasons } from '@/domain/enums/reports';
import { TRADE_FEEDBACK_COMMENT_MAX_LENGTH, type TradeSafetyReason, tradeSafetyReasons } from '@/domain/enums/trading';
import { hasAcceptedTradeContact } from '@/domain/trading/decideTradeRequest';
import { FormScrollView } from '@/platform/keyboard';
import { Chip } from '@/ui/choices/Chip';
import { AppTextArea } from '@/ui/forms/AppTextArea';
import { Button } from '@/ui/forms/Button';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Heading } from '@/ui/text/Heading';
import { Note } from '@/ui/text/Note';
import { FirstLoad, IncompleteLink } from '../loadStates';
import { PageFooter } from '../PageFooter';
import { refreshAfterFailure } from '../refreshAfterFailure';
import { SwitchRow } from '../SwitchRow';
import { TradingError } from '../TradingError';
import { useContentPadding } from '../useContentPadding';
import { type TradeFeedback, useTradeSafetyActions } from './mutations';
import { useTradeRequest } from './queries';

/**
 * A link without an id, or with an empty one, stops here, so TradingSafety can count on a
 * requestId. The key mounts a new form when the id changes: otherwise the comment, the chosen
 * reasons and a finished mutation of one trade would carry over to the next.
 */
export function TradingSafetyPage() {
  const { requestId } = useLocalSearchParams<{ requestId?: string }>();
  return requestId ? <TradingSafety key={requestId} requestId={requestId} /> : <IncompleteLink />;
}

/** Private feedback on a trade, or a report of the other collector. The one comment goes with whichever is sent. */
function TradingSafety({ requestId }: { requestId: string }) {
  const { t } = useAppTranslation();
  const padding = useContentPadding();
  const request = useTradeRequest(requestId);
  // Both mutations are bound to this requestId, so the bodies sent below need not name the
  // request.
  const { feedback, report } = useTradeSafetyActions(requestId);
  // Both lists start with a valid choice, so a button can be pressed at once: the concern then
  // goes out as 'unsafe_contact' and the report as 'other'.
  const [safetyReason, setSafetyReason] = useState<TradeSafetyReason>('unsafe_contact');
  const [reportReason, setReportReason] = useState<UserReportReason>('other');
  const [typed, setTyped] = useState('');
  // Starts switched on, so a report also asks for a block unless the viewer turns it off. Feedback
  // never carries this value.
  const [blockUser, setBlockUser] = useState(true);
  const { isFetching } = request;
  // Takes the query and both mutations together, because the error in the footer can come from any
  // of the three.
  const refresh = () => refreshAfterFailure([request], [feedback, report]);

  // Only with the focus: an answer that comes later must not take away whatever page is open by then.
  const isSent = feedback.isSuccess || report.isSuccess;
  // This hook and the effect stand above the early returns, since React needs the same hooks in
  // the same order on each render. If the answer comes while another page has the focus, isSent
  // stays true and the effect runs again when the focus returns, so the page is left then.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isSent && isFocused) goBackOr(routes.tradingRequest(requestId));
  }, [isSent, isFocused, requestId]);

  // The order of these checks matters. Pending means that nothing has been read yet; no data after
  // that means that the first read failed. A later read that fails keeps the old data, so the form
  // stays and the error goes to the footer instead.
  if (request.isPending) return <FirstLoad isPaused={request.isPaused} onRetry={refresh} />;
  if (!request.data)
    return <TradingError fullScreen error={request.error} onRefresh={refresh} isRefreshing={isFetching} />;
  // Feedback and reports are offered only on a request that passes this check. The refresh button
  // stays, because the other side may have answered since the last read.
  if (!hasAcceptedTradeContact(request.data)) {
    return (
      <YStack p="4" gap="2">
        <Note>{t('trading.errors.invalidState')}</Note>
        <RetryButton disabled={isFetching} onRetry={refresh}>
          {t('refresh')}
        </RetryButton>
      </YStack>
    );
  }

  // isSent keeps the buttons disabled between the success and the moment the page is left, so the
  // same form can't be sent twice. isFetching counts too: with a cached request the form shows at
  // once, but it stays locked until the read on mounting has confirmed the request's state.
  const isBusy = feedback.isPending || report.isPending || isSent || isFetching;
  // One error is shown at a time: that of the feedback first, then that of the report, and that of
  // the read last.
  const error = feedback.error ?? report.error ?? request.error;
  // Spaces alone count as no comment: '  ' becomes undefined and ' late ' becomes 'late'. The
  // length limit of the text area applies to the untrimmed text.
  const comment = typed.trim() || undefined;
  // The verdict holds the outcome and, for a concern, its reason. With 'late' typed, the positive
  // button sends { outcome: 'positive', comment: 'late' }, whatever reason is selected in the list
  // below it.
  const sendFeedback = (verdict: TradeFeedback) => feedback.mutate({ ...verdict, comment });
  const sendReport = () => report.mutate({ reason: reportReason, comment, blockUser });

  return (
    <YStack flex={1}>
      <FormScrollView contentContainerStyle={[padding, { gap: 24 }]}>
        <YStack gap="2">
          <Heading level={2}>{t('trading.safety.privateFeedback')}</Heading>
          <Note>{t('trading.safety.privateFeedbackHelp')}</Note>
          <Button
            bg="successBg"
            color="successText"
            disabled={isBusy}
            onPress={() => sendFeedback({ outcome: 'positive' })}
          >
            {t('trading.safety.positive')}
          </Button>
        </YStack>

        <YStack gap="2">
          <Heading level={3}>{t('trading.safety.concern')}</Heading>
          <Reasons
            label={t('trading.safety.concern')}
            reasons={tradeSafetyReasons}
            nameOf={(reason) => t(`trading.safety.reason.${reason}`)}
            chosen={safetyReason}
            onChoose={setSafetyReason}
          />
          <Button
            variant="outlined"
            disabled={isBusy}
            onPress={() => sendFeedback({ outcome: 'safety_concern', safetyReason })}
          >
            {t('trading.safety.saveConcern')}
          </Button>
        </YStack>

        <Separator grow={0} borderColor="borderMuted" />

        <YStack gap="3">
          <YStack gap="2">
            <Heading level={2}>{t('trading.safety.report')}</Heading>
            <Note>{t('trading.safety.reportHelp')}</Note>
            <Reasons
              label={t('trading.safety.report')}
              reasons={userReportReasons}
              nameOf={(reason) => t(`trading.safety.reportReason.${reason}`)}
              chosen={reportReason}
              onChoose={setReportReason}
            />
          </YStack>
          <AppTextArea
            aria-label={t('trading.safety.comment')}
            placeholder={t('trading.safety.comment')}
            value={typed}
            onChangeText={setTyped}
            maxLength={TRADE_FEEDBACK_COMMENT_MAX_LENGTH}
            rows={3}
            minH={88}
            textAlignVertical="top"
          />
          <SwitchRow
            title={t('trading.safety.block')}
            hint={t('trading.safety.blockHelp')}
            checked={blockUser}
            disabled={isBusy}
            onCheckedChange={setBlockUser}
          />
          <Button theme="danger" disabled={isBusy} onPress={sendReport}>
            {t('trading.safety.submitReport')}
          </Button>
        </YStack>

        {isBusy ? <AppSpinner aria-label={t('saving')} /> : null}
      </FormScrollView>
      {error ? (
        <PageFooter>
          <TradingError error={error} onRefresh={refresh} isRefreshing={isFetching} />
        </PageFooter>
      ) : null}
    </YStack>
  );
}

/**
 * The type parameter ties the list, the chosen value and the callback to one union, so the reasons
 * of a concern can't be mixed up with those of a report.
 */
interface ReasonsProps<Reason> {
  label: string;
  reasons: readonly Reason[];
  nameOf: (reason: Reason) => string;
  chosen: Reason;
  onChoose: (reason: Reason) => void;
}

/**
 * Holds no state: the chosen reason comes from the parent, and a press only reports the new one.
 * Each reason serves as a React key too, so the list must not contain duplicates.
 */
function Reasons<Reason extends string>({ label, reasons, nameOf, chosen, onChoose }: ReasonsProps<Reason>) {
  return (
    <XStack role="radiogroup" aria-label={label} flexWrap="wrap" columnGap="2">
      {reasons.map((reason) => (
        <Chip
          key={reason}
          role="radio"
          label={nameOf(reason)}
          selected={reason === chosen}
          onPress={() => onChoose(reason)}
        />
      ))}
    </XStack>
  );
}
