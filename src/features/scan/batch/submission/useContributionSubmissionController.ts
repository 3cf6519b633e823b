/*
 * Connects the submission run to the stored batch, the screen's form and the messages to the user.
 * `submit` builds a request body for each photo and stores it, then starts a run; `resume` and
 * `retry` start one from what is stored already. A run takes its items from the store and writes
 * each change back there, and the view is derived from the store again, so progress also shows for
 * a run that an earlier visit started. A run that leaves the batch complete discards it.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import { usePreventRemove } from 'expo-router';
import { useState } from 'react';
import { addMobileBreadcrumb, captureMobileException } from '@/core/errors/capture';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { getSignedInUserId } from '@/core/session/authStore';
import { showAlert } from '@/platform/alert';
import { useConfirm } from '@/ui/alert/useConfirm';
import { useGoBack } from '@/ui/layout/useGoBack';
import { useToast } from '@/ui/toast/useToast';
import { invalidateProposedPhotocards } from '../../form/mutations';
import { buildProposalBody } from '../../form/proposalBody';
import type { ScanProposalDraft } from '../../form/scanProposalDraft';
import { applyKeepValues } from '../../form/templateStore';
import type { ContributionBatchDraft } from '../batchDraft';
import { selectBatchId, sendInTurn, useContributionBatchStore } from '../contributionBatchStore';
import { getContributionSubmissionView } from '../itemMachine';
import { type BatchSubmissionResult, type SubmissionIntent, submitProposalBatch } from './submitProposalBatch';

/**
 * Reads the state at the moment of the call. The async code below needs this after each await,
 * when values from a render may be out of date.
 */
const getBatch = useContributionBatchStore.getState;

/** Gives nothing while another run is under way, such as one from an earlier visit of the screen. */
async function runBatch(batchId: string, intent: SubmissionIntent): Promise<BatchSubmissionResult | null> {
  const { items, updateItem, setPauseReason } = getBatch();
  // Asked again throughout the run, so a batch that is discarded or replaced midway stops taking
  // up photos.
  const isCurrent = () => selectBatchId(getBatch()) === batchId;
  if (!isCurrent() || getContributionSubmissionView(items).hasActiveItems) return null;

  // The run belongs to whoever is signed in at its start. If user 1 signs out and user 2 signs in,
  // an id is present again but differs, so no further request is made. Without a user at the
  // start, none is made at all.
  const ownerId = getSignedInUserId();
  // Clears the reason of the previous pause, which would otherwise still be shown during the new
  // run.
  setPauseReason(batchId, null);
  return submitProposalBatch({
    items,
    intent,
    onItemUpdate: (item) => updateItem(batchId, item),
    onBatchPause: (reason) => setPauseReason(batchId, reason),
    isCurrent,
    isSignedIn: () => ownerId !== undefined && getSignedInUserId() === ownerId,
  });
}

/** Asks before the screen is left while `isSubmitting`. */
function useLeaveGuard(isSubmitting: boolean) {
  const { t } = useAppTranslation();
  const confirm = useConfirm();
  // Set once the user has confirmed and never set back, so the guard stays off until the screen is
  // mounted anew.
  const [isLeaving, setIsLeaving] = useState(false);
  usePreventRemove(isSubmitting && !isLeaving, async ({ repeat }) => {
    const isConfirmed = await confirm({
      title: t('scan.leaveSubmissionTitle'),
      message: t('scan.leaveSubmissionMessage'),
      confirmText: t('leave'),
      isDestructive: true,
    });
    if (!isConfirmed) return;
    setIsLeaving(true);
    repeat();
  });
}

interface ControllerOptions {
  draft: ScanProposalDraft & Pick<ContributionBatchDraft, 'overrides'>;
  isValid: boolean;
}

/** Submits the stored batch and ends it. A run goes on when its screen is left, and still tells how it ended. */
export function useContributionSubmissionController({ draft, isValid }: ControllerOptions) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const confirm = useConfirm();
  const goBack = useGoBack();
  const queryClient = useQueryClient();
  const view = getContributionSubmissionView(useContributionBatchStore((state) => state.items));

  // Handles its own failure, so callers need not await it, and a failed discard after a good run
  // does not reach the mutation's `onError` as a failed submission.
  async function endBatch() {
    try {
      await getBatch().discard();
    } catch (error) {
      captureMobileException(error, { operation: 'contribution.batch_discard' });
      toast({ title: t('error'), preset: 'error', haptic: 'error' });
    }
  }
  const complete = () => void endBatch();

  // The counts cover the photos this run picked up, not the whole batch: a retry of one photo out
  // of five has a total of 1. Failures take precedence in the message: with 3 sent, 1 failed and 2
  // pending, the toast tells of the failure and not of the pause.
  function reportEnd({ successfulIds, failedIds, pendingIds }: BatchSubmissionResult) {
    addMobileBreadcrumb('contribution.batch_completed', {
      failed_count: failedIds.length,
      pending_count: pendingIds.length,
      successful_count: successfulIds.length,
      total_count: failedIds.length + pendingIds.length + successfulIds.length,
    });
    const title = t('scan.batchSubmitted', { count: successfulIds.length });
    if (failedIds.length > 0) {
      toast({ title, message: t('scan.batchFailed', { count: failedIds.length }), preset: 'error', haptic: 'error' });
    } else if (pendingIds.length > 0) {
      toast({
        title,
        message: t('scan.batchPaused'),
        haptic: 'success',
      });
    } else {
      toast({ title, message: t('scan.proposeSuccessMessage'), haptic: 'success' });
    }
  }

  const run = useMutation({
    mutationFn: ({ batchId, intent }: { batchId: string; intent: SubmissionIntent }) =>
      sendInTurn(async () => {
        const result = await runBatch(batchId, intent);
        if (!result) return;
        // Comes before the check of the batch id, because photocards may have been created even if
        // the batch has been discarded since.
        invalidateProposedPhotocards(queryClient);
        // A batch that is gone gets no report, and the one that replaced it must not be ended by
        // this run.
        if (selectBatchId(getBatch()) !== batchId) return;
        reportEnd(result);
        if (getContributionSubmissionView(getBatch().items).isComplete) await endBatch();
      }),
    // Failed photos do not arrive here, since the run turns their errors into item states. This
    // catches what is thrown around them.
    onError(error) {
      captureMobileException(error, {
        operation: 'contribution.batch_submit',
        tags: { error_class: 'client' },
        extra: { batch_size: getBatch().items.length },
      });
      toast({ title: t('scan.proposeError'), preset: 'error', haptic: 'error' });
    },
  });

  // `isPending` knows only the mutation of this mount. The active items also reveal a run that was
  // started before the screen was left and opened again.
  const isSubmitting = run.isPending || view.hasActiveItems;
  useLeaveGuard(isSubmitting);

  function startRun(intent: SubmissionIntent) {
    const batchId = selectBatchId(getBatch());
    if (batchId && !run.isPending) run.mutate({ batchId, intent });
  }

  function submit() {
    const { items, prepareSubmission } = getBatch();
    // A batch that already has its bodies goes on through `resume` or `retry`, so a second press
    // cannot replace them.
    if (!isValid || getContributionSubmissionView(items).hasPreparedSession) return;
    // Must come before the run, which skips photos without a body. The photo's own overrides are
    // spread last and win over the shared values; a photo without overrides takes the shared
    // values alone.
    prepareSubmission(
      Object.fromEntries(items.map(({ id }) => [id, buildProposalBody({ ...draft, ...draft.overrides[id] })])),
    );
    applyKeepValues(draft);
    startRun({ type: 'RESUME' });
  }

  function retry(itemIds: readonly string[]) {
    const { items, reopen } = getBatch();
    // One refused photo is enough to reopen the whole batch. With `a` timed out and `b` refused,
    // retrying both sends neither.
    const isRefused = items.some(
      ({ id, lastError }) => itemIds.includes(id) && lastError?.code === 'validation-failed',
    );
    // The same values would be refused again.
    if (isRefused) reopen();
    else startRun({ type: 'RETRY', itemIds });
  }

  async function askToDiscard() {
    const isConfirmed = await confirm({
      title: t('scan.discardBatchTitle'),
      message: t('scan.discardBatchMessage'),
      confirmText: t('scan.discardBatch'),
      isDestructive: true,
    });
    if (isConfirmed) complete();
  }

  function back() {
    // During a submission the leave guard asks its own question, so a second one here would be too
    // much. An empty batch has no draft to keep.
    if (isSubmitting || getBatch().items.length === 0) return goBack();
    showAlert({
      title: t('scan.leaveContributionTitle'),
      message: t('scan.leaveContributionMessage'),
      buttons: [
        { text: t('cancel'), style: 'cancel' },
        { text: t('scan.keepDraft'), onPress: goBack },
        { text: t('scan.discardBatch'), style: 'destructive', onPress: complete },
      ],
    });
  }

  return {
    ...view,
    isSubmitting,
    submit,
    resume: () => startRun({ type: 'RESUME' }),
    retry,
    // Asks first, whereas `complete` ends the batch at once.
    discard: () => void askToDiscard(),
    complete,
    back,
  };
}

export type SubmissionController = ReturnType<typeof useContributionSubmissionController>;
