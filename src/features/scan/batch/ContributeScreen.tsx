/*
 * Takes a batch of photos from its description through the review to its submission. The outer
 * component watches the batch in the store and decides whether to show it, wait, leave or report
 * that there is none. The inner one joins the form's draft with the overrides of single photos and
 * gives them to the submission controller. While no session is prepared, the form's step picks the
 * body and the footer's action; after that, the progress of the submission takes the place of
 * both.
 */
import { router, useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { useSignedInUserId } from '@/core/session/authStore';
import { LoadingState } from '@/ui/states/LoadingState';
import { CropSubmissionGuard } from '../editor/CropSubmissionGuard';
import { ImageEditorButton } from '../editor/ImageEditorButton';
import type { CropReviewImage } from '../editor/useCropQualityReview';
import { openCatalogueProposal } from '../form/catalogueFields';
import { describesPhotocard, hasCompletedAlbum } from '../form/formState';
import { ScanMetadataForm } from '../form/ScanMetadataForm';
import { ScanNotFound, ScanPage, ScanPageBody } from '../ScanPage';
import { BatchDiscardButton, BatchSubmitFooter, SubmissionSessionFooter } from './BatchFooters';
import { BatchPhoto } from './BatchPhoto';
import { selectBatchId, useContributionBatchStore } from './contributionBatchStore';
import type { ContributionItem } from './contributionItem';
import { ReviewStep } from './ReviewStep';
import { useContributionSubmissionController } from './submission/useContributionSubmissionController';
import { SubmissionProgress } from './SubmissionProgress';
import { useContributionBatchForm } from './useContributionBatchForm';

const STRIP_PHOTO_BOX = { width: 128, height: 96 };

export function ContributeScreen() {
  const batchId = useContributionBatchStore(selectBatchId);

  // Tells a batch that has ended from one that never was: the first leaves the screen, the second
  // shows `ScanNotFound`. Setting state during render makes React render again at once, and the
  // condition keeps that from repeating.
  const [hadBatch, setHadBatch] = useState(false);
  if (batchId && !hadBatch) setHadBatch(true);

  // Another collector has begun to send it: this one looks it over first, and sends it with pictures of their own.
  const userId = useSignedInUserId();
  const submitterId = useContributionBatchStore((state) => state.submitterId);
  // Both ids must be known: a batch without a submitter, or a moment without a signed-in user,
  // doesn't count as another's.
  const isOfAnother = Boolean(userId && submitterId && submitterId !== userId);
  useEffect(() => {
    if (isOfAnother) useContributionBatchStore.getState().reopen();
  }, [isOfAnother]);

  // The screen leaves with its batch, not the run that ended it: that one may have started on an earlier visit, and
  // must not take away whatever screen is open by now.
  const isFocused = useIsFocused();
  const hasEnded = hadBatch && !batchId;
  // If the batch ends while another screen is on top, this waits; the effect runs again when
  // `isFocused` turns true.
  useEffect(() => {
    if (hasEnded && isFocused) router.dismissTo(routes.scan());
  }, [hasEnded, isFocused]);

  // The effects above run only after rendering, so this fills the time until the batch is reopened
  // or the screen is gone.
  if (isOfAnother || hasEnded) return <LoadingState message={null} />;
  // The key mounts the content afresh for another batch, so no component state of the previous one
  // is carried over.
  return batchId ? <ContributeScreenContent key={batchId} /> : <ScanNotFound />;
}

/**
 * Used for the strip's edit buttons and for the check before sending, so both work on the same
 * image and commit to the same item. The commit names the uri that the crop was made on besides
 * the item's id.
 */
function toCropImage({ id, uri, editing }: ContributionItem): Omit<CropReviewImage, 'label'> {
  const { commitImageEdit } = useContributionBatchStore.getState();
  return { id, image: { uri, ...editing }, onCommit: (crop) => commitImageEdit(id, uri, crop) };
}

function PhotoStrip({ items, disabled }: { items: readonly ContributionItem[]; disabled: boolean }) {
  const { t } = useAppTranslation();
  return (
    <XStack flexWrap="wrap" gap="2" rowGap="3">
      {items.map((item, index) => {
        const { image, onCommit } = toCropImage(item);
        return (
          <YStack
            key={item.id}
            role="group"
            aria-label={t('scan.batchItem', { index: index + 1 })}
            items="center"
            gap="2"
          >
            <BatchPhoto photo={item} box={STRIP_PHOTO_BOX} contentFit="contain" />
            <ImageEditorButton image={image} onCommit={onCommit} disabled={disabled} />
          </YStack>
        );
      })}
    </XStack>
  );
}

/**
 * All hooks stay above the return for a prepared session, since React needs them in the same order
 * on every render.
 */
function ContributeScreenContent() {
  const { t } = useAppTranslation();
  const items = useContributionBatchStore((state) => state.items);
  const form = useContributionBatchForm();
  const { overrides } = form;
  const isReview = form.step === 'review';

  // Only a list that was emptied for a photo fails. Without an override the chain gives undefined,
  // which isn't 0, so that photo passes; `{ selectedMembers: [] }` gives 0 and doesn't.
  const hasMembersOnEveryPhoto = items.every(({ id }) => overrides[id]?.selectedMembers?.length !== 0);
  // The members of single photos count in the review only; before it, an emptied list doesn't
  // block the way there.
  const isValid = describesPhotocard(form) && (!isReview || hasMembersOnEveryPhoto) && form.isVersoReady;
  const controller = useContributionSubmissionController({ draft: { ...form.proposalDraft, overrides }, isValid });
  const { isSubmitting } = controller;

  // Depends on the session and not on `isSubmitting`: after a run has stopped, the progress stays,
  // with the buttons to resume, retry or discard.
  if (controller.hasPreparedSession) {
    return (
      <ScanPage onBack={controller.back}>
        <ScanPageBody key="submission">
          <SubmissionProgress items={items} isSubmitting={isSubmitting} onRetry={controller.retry} />
          {!isSubmitting && <BatchDiscardButton onPress={controller.discard} />}
        </ScanPageBody>
        <SubmissionSessionFooter controller={controller} />
      </ScanPage>
    );
  }

  // The guard surrounds both steps, but only the review's button calls its `onSubmit`, which is
  // the way to `controller.submit`; the button before it just changes the step. When the guard
  // asks for confirmation, the label changes, and with it the footer ignores a second tap again.
  return (
    <ScanPage onBack={controller.back}>
      {/* Each step starts at its top. */}
      <ScanPageBody key={form.step}>
        <PhotoStrip items={items} disabled={isSubmitting} />
        {isReview ? (
          <ReviewStep items={items} form={form} onPropose={openCatalogueProposal} />
        ) : (
          <ScanMetadataForm
            {...form.formProps}
            title={t('scan.contributionTemplate')}
            onPropose={openCatalogueProposal}
            errorMessage={hasCompletedAlbum(form) ? t('scan.completedAlbumError') : undefined}
          />
        )}
      </ScanPageBody>
      <CropSubmissionGuard
        images={items.map((item, index) => ({
          ...toCropImage(item),
          label: t('scan.batchItem', { index: index + 1 }),
        }))}
        onSubmit={async () => controller.submit()}
        disabled={isSubmitting || !isValid}
        inset={16}
      >
        {({ onSubmit, checking, needsConfirmation }) => (
          <BatchSubmitFooter
            {...(isReview
              ? {
                  label: needsConfirmation ? t('imageEditor.continueAnyway') : t('scan.submitBatch'),
                  onPress: onSubmit,
                }
              : { label: t('scan.reviewBatch'), onPress: () => form.setStep('review') })}
            isSubmittable={isValid}
            isSubmitting={isSubmitting || checking}
            isUploadingVerso={form.isUploadingVerso}
            onDiscard={controller.discard}
          />
        )}
      </CropSubmissionGuard>
    </ScanPage>
  );
}
