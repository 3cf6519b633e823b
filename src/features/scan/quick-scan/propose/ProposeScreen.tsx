/*
 * Turns a link to one photo into the form that proposes a new card from it. The outer component
 * checks the link and mounts the inner one only for an app file; there a single hook holds the
 * draft, the crop and the submission. Preview, editor and crop guard all read that hook's state,
 * and the guard stands between the footer's button and the hook's submit. A successful submission
 * then moves the collector on.
 */
import { router, useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { useGoBack } from '@/ui/layout/useGoBack';
import { CropSubmissionGuard } from '../../editor/CropSubmissionGuard';
import { ScannedImagePreview } from '../../editor/ScannedImagePreview';
import { SubmitFooter } from '../../editor/SubmitFooter';
import { ScanMetadataForm } from '../../form/ScanMetadataForm';
import { isAppFileUri } from '../../photos/fileAddress';
import { ScanNotFound, ScanPage, ScanPageBody } from '../../ScanPage';
import { ScanImageEditor } from '../ScanImageEditor';
import { useLinkParams } from '../useLinkParams';
import { resolveScanPreviewDimensions } from '../useLocalImageEdit';
import { type ProposalLink, usePhotocardProposal } from './usePhotocardProposal';

export function ProposeScreen() {
  const { sourceUri, itemId, imageDraft } = useLinkParams<keyof ProposalLink>();
  if (!sourceUri || !isAppFileUri(sourceUri)) return <ScanNotFound />;
  // Another item or photo changes the key and so remounts the content. The proposal hook reads its
  // first crop and its submission id just once per mount, and would otherwise keep those of the
  // former photo.
  return (
    <ProposeScreenContent
      key={`${itemId} ${sourceUri}`}
      sourceUri={sourceUri}
      itemId={itemId}
      imageDraft={imageDraft}
    />
  );
}

function ProposeScreenContent(link: ProposalLink) {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  const proposal = usePhotocardProposal(link);
  const { item, imageEdit, effectiveSourceUri, handleImageEditCommit, isValid, isSubmitted } = proposal;
  // Success counts as busy too, so the form can't be sent again between the answer and the
  // navigation.
  const isBusy = proposal.isSubmitting || isSubmitted;
  // Later spreads win: a local crop overrides the item's own editing, which overrides the plain
  // address.
  const photo = { uri: item?.cachedUri ?? effectiveSourceUri, ...item?.editing, ...imageEdit };

  // Only with the focus: a submission that ends later must not take away whatever screen is open by then.
  const isFocused = useIsFocused();
  const goBack = useGoBack();
  const { itemId } = link;
  // The focus is a dependency as well, so a success that arrives under another screen takes effect
  // once this one is in front again.
  useEffect(() => {
    if (!isSubmitted || !isFocused) return;
    if (itemId) router.dismissTo(routes.scan());
    else goBack();
  }, [isSubmitted, isFocused, itemId, goBack]);

  return (
    <ScanPage>
      <ScanPageBody showsEnd={proposal.hasFailed}>
        <ScannedImagePreview uri={photo.uri} {...resolveScanPreviewDimensions(imageEdit, item)} />
        <ScanImageEditor
          item={item}
          image={imageEdit ?? effectiveSourceUri}
          onCommit={handleImageEditCommit}
          disabled={isBusy}
        />
        <ScanMetadataForm {...proposal.formProps} />
      </ScanPageBody>
      <CropSubmissionGuard
        images={[
          {
            id: itemId ?? 'proposal',
            label: t('scan.batchItem', { index: 1 }),
            image: photo,
            onCommit: handleImageEditCommit,
          },
        ]}
        onSubmit={async () => proposal.submit()}
        disabled={isBusy || !isValid}
        inset={16}
      >
        {({ onSubmit, checking, needsConfirmation }) => (
          <SubmitFooter
            isValid={isValid}
            isSubmitting={isBusy || checking}
            label={needsConfirmation ? t('imageEditor.continueAnyway') : undefined}
            bottomInset={bottom}
            onSubmit={onSubmit}
          />
        )}
      </CropSubmissionGuard>
    </ScanPage>
  );
}
