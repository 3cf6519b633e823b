/*
 * Renders the screen for a new change to a card, for a pending proposal and for a rejected one.
 * The data hook gives a subject once there is something to edit, and the form mounts only then;
 * until that point the state of the request decides what is shown. Inside the form one hook owns
 * the values, which the previews and buttons report to, and another sends them. The function that
 * leaves the screen serves the back button as well as the end of a submission.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import ImagePlus from 'lucide-react-native/icons/image-plus';
import { useCallback } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { getServiceMessage, hasStatus } from '@/core/api/ApiError';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { goBackOr } from '@/core/navigation/goBack';
import { routes } from '@/core/navigation/routes';
import { ScannedImagePreview } from '@/features/scan/editor/ScannedImagePreview';
import { SubmitFooter } from '@/features/scan/editor/SubmitFooter';
import { ScanMetadataForm } from '@/features/scan/form/ScanMetadataForm';
import { ScanPage, ScanPageBody } from '@/features/scan/ScanPage';
import { Button } from '@/ui/forms/Button';
import { FormAlert } from '@/ui/forms/FormAlert';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { Note } from '@/ui/text/Note';
import { usePhotocardEditProposalActions } from './usePhotocardEditProposalActions';
import { type ChangeSubject, usePhotocardEditProposalData } from './usePhotocardEditProposalData';
import { usePhotocardEditProposalForm } from './usePhotocardEditProposalForm';

/** Asks for changes to a card, or edits a proposal of one that is pending or was rejected. */
export function PhotocardEditProposalScreen() {
  const { t } = useAppTranslation();
  const { photocardId, isEditingProposal, request, subject } = usePhotocardEditProposalData();
  const origin = isEditingProposal ? routes.scanProposals() : routes.photocard(photocardId);
  // Memoised because an effect of the submission depends on it: a new identity after a success
  // would run that effect, and leave, a second time.
  const leave = useCallback(() => goBackOr(origin), [origin]);

  const getTitle = () => {
    // The status is known only with the subject, so a rejected proposal carries the title of a
    // pending one while it loads.
    if (subject?.proposal?.status === 'rejected') return t('changeProposal.correctRejectedPhotocardTitle');
    return isEditingProposal ? t('changeProposal.editPendingPhotocardTitle') : t('changeProposal.photocardTitle');
  };

  return (
    <ScanPage title={getTitle()} onBack={leave}>
      {subject ? <ChangeForm subject={subject} onDone={leave} /> : <MissingCard request={request} onBack={leave} />}
    </ScanPage>
  );
}

/**
 * Stands in for the form, and the order of its checks matters. A query that is paused without data
 * is pending too, so waiting for the network has to be ruled out before loading.
 */
function MissingCard({ request, onBack }: { request: UseQueryResult; onBack: () => void }) {
  const { t } = useAppTranslation();
  if (request.isPaused) return <WaitingForNetwork onRetry={request.refetch} />;
  // `isFetching` adds the refetch of a request that already has an answer, for which `isPending`
  // is false.
  if (request.isPending || request.isFetching) return <LoadingState message={null} />;
  const { error, refetch } = request;
  // The request succeeded but gave nothing to edit, which counts as a card that wasn't found.
  if (!error) return <ErrorState message={t('photocard.notFound')} onBack={onBack} />;
  // After a 403 or 404 only the way back is offered; other errors can be tried again.
  const onRetry = hasStatus(error, 403, 404) ? undefined : refetch;
  return <ErrorState message={getServiceMessage(error)} onRetry={onRetry} onBack={onBack} />;
}

function ChangeForm({ subject, onDone }: { subject: ChangeSubject; onDone: () => void }) {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  const { photocard, proposal } = subject;
  const form = usePhotocardEditProposalForm(subject);
  const { values } = form;
  const { handleSubmit, isSubmitting, canTryDirectApply } = usePhotocardEditProposalActions(subject, values, onDone);
  // The sizes are replaced as a pair. A proposed front without sizes gives an object with two
  // undefined fields, and the card's own sizes don't fill them in, as they belong to another
  // picture.
  const { imageWidth, imageHeight } = values.imageDimensions ?? photocard;

  // Follows the values while they are edited: linking a new change to an unpublished record turns
  // "apply" into "submit". An existing proposal never promises to be applied at once.
  const getSubmitLabel = () => {
    if (proposal) return proposal.status === 'rejected' ? t('changeProposal.resubmit') : t('save');
    return canTryDirectApply ? t('changeProposal.applyDirectly') : t('scan.submitProposal');
  };

  // The footer is told that a submission is running during uploads as well, because a payload
  // built before the key arrives would leave the new picture out.
  return (
    <>
      <ScanPageBody>
        <YStack items="center" gap="3">
          <ScannedImagePreview
            uri={values.frontImageUri ?? photocard.image}
            imageWidth={imageWidth}
            imageHeight={imageHeight}
            showLabel={false}
            onLoad={form.handleFrontImageLoaded}
            onError={form.handleFrontImageLoadError}
          />
          {values.frontImageUnavailable && <FormAlert text="center">{t('changeProposal.unavailableFront')}</FormAlert>}
          <Button
            variant="outlined"
            icon={form.isUploadingFront ? BusyIcon : ImagePlus}
            disabled={form.isUploadingFront}
            aria-busy={form.isUploadingFront}
            onPress={form.handlePickFront}
          >
            {values.frontImageUri ? t('changeProposal.replaceFrontAgain') : t('changeProposal.replaceFront')}
          </Button>
        </YStack>
        {photocard.imageVerso ? (
          <YStack items="center" gap="2">
            <Note>{t('changeProposal.currentVerso')}</Note>
            <ScannedImagePreview
              uri={photocard.imageVerso}
              maxWidthRatio={0.32}
              maxHeightRatio={0.18}
              showLabel={false}
              onLoad={form.handleVersoImageLoaded}
              onError={form.handleVersoImageLoadError}
            />
          </YStack>
        ) : null}
        {form.isVersoUnavailable && <FormAlert text="center">{t('changeProposal.unavailableVerso')}</FormAlert>}
        <ScanMetadataForm {...form.metadataFormProps} />
      </ScanPageBody>
      <SubmitFooter
        label={getSubmitLabel()}
        isValid={form.isValid}
        isSubmitting={isSubmitting || form.isUploadingFront || form.isUploadingVerso}
        bottomInset={bottom}
        onSubmit={handleAsyncAction(handleSubmit, 'edit-proposal.onSubmit')}
      />
    </>
  );
}
