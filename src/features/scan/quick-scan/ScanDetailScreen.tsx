/*
 * Shows one photo, taken from a drop-zone item or from a file named in the link, to be cropped,
 * scanned or proposed. Every render works out the shown address, the upload source and the preview
 * size from the item, the local edit and the link. While the scan is idle the start buttons stand
 * under the photo; after that the results take their place and cropping is disabled. A crop is
 * saved in the store when there is an item, and in local state otherwise.
 */
import { router } from 'expo-router';
import HandHeart from 'lucide-react-native/icons/hand-heart';
import ScanLine from 'lucide-react-native/icons/scan-line';
import { useEffect, useState } from 'react';
import { XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { Button } from '@/ui/forms/Button';
import { type DropZoneItem, getItemFiles } from '../drop-zone/dropZoneItem';
import { useDropZoneStore } from '../drop-zone/dropZoneStore';
import { resolveScanImageSource } from '../drop-zone/itemImage';
import { CropSubmissionGuard } from '../editor/CropSubmissionGuard';
import type { CommitEditedImage } from '../editor/editorImage';
import { ScannedImagePreview } from '../editor/ScannedImagePreview';
import type { CropReviewImage } from '../editor/useCropQualityReview';
import { isAppFileUri } from '../photos/fileAddress';
import { retainScanFile } from '../photos/fileRetention';
import { ScanNotFound, ScanPage, ScanPageBody } from '../ScanPage';
import { useScanProcessing } from './processing/useScanProcessing';
import { encodeScanImageDraft } from './scanImageDraft';
import { commitToItem, ScanImageEditor } from './ScanImageEditor';
import { ScanErrorCard, ScanResults } from './ScanResults';
import { useLinkParams } from './useLinkParams';
import { resolveScanPreviewDimensions, useLocalImageEdit } from './useLocalImageEdit';

/**
 * Follows a drop-zone item, and keeps it and its files when it is removed: marking a match removes it, and the photo
 * can still be proposed after that.
 */
function useRetainedItem(itemId: string | undefined): DropZoneItem | undefined {
  // Becomes undefined once the item is removed, while `last` still holds it as it was.
  const current = useDropZoneStore(({ items }) => items.find(({ id }) => id === itemId));
  const [last, setLast] = useState(current);
  // Set during render, so React renders again before an older version of the item reaches the
  // screen. Testing `current` first keeps the last item after its removal, and the comparison
  // stops the repetition.
  if (current && current !== last) setLast(current);

  useEffect(() => {
    // The files are held until `last` changes or the screen unmounts. Removal from the store
    // leaves `last` alone, so it releases nothing here.
    const releases = last ? getItemFiles(last).map((uri) => retainScanFile(uri)) : [];
    return () => releases.forEach((release) => release());
  }, [last]);
  return last;
}

interface ScanStartActionsProps {
  image: CropReviewImage;
  /**
   * Blocks both buttons, unlike the guard's `checking`, which holds back only the scan.
   */
  disabled: boolean;
  onScan: () => void;
  onPropose: () => void;
}

function ScanStartActions({ image, disabled, onScan, onPropose }: ScanStartActionsProps) {
  const { t } = useAppTranslation();
  // Equal halves, unless a long label needs a row of its own.
  const half = { grow: 1, minW: '45%', px: '3' } as const;
  return (
    <CropSubmissionGuard images={[image]} onSubmit={async () => onScan()} disabled={disabled}>
      {({ onSubmit, checking, needsConfirmation }) => (
        <XStack flexWrap="wrap" gap="2">
          <Button {...half} theme="active" icon={ScanLine} disabled={disabled || checking} onPress={onSubmit}>
            {needsConfirmation ? t('imageEditor.continueAnyway') : t('scan.startScan')}
          </Button>
          <Button {...half} variant="outlined" icon={HandHeart} disabled={disabled} onPress={onPropose}>
            {t('scan.contributeSection')}
          </Button>
        </XStack>
      )}
    </CropSubmissionGuard>
  );
}

type ScanLink = { itemId?: string; uri?: string };

export function ScanDetailScreen() {
  const { itemId, uri } = useLinkParams<keyof ScanLink>();
  // A link to another photo changes the key, so the retained item, the local edit and the failed
  // preview of the former one are not carried over.
  return <QuickScan key={`${itemId} ${uri}`} itemId={itemId} uri={uri} />;
}

function QuickScan({ itemId, uri }: ScanLink) {
  const { t } = useAppTranslation();
  const item = useRetainedItem(itemId);
  const { imageEdit, commitImageEdit, retainFiles } = useLocalImageEdit();
  const { scan, retry, ...view } = useScanProcessing(retainFiles);
  const [failedUri, setFailedUri] = useState<string>();
  const [previewAttempt, setPreviewAttempt] = useState(0);

  const title = uri && !itemId ? t('scan.quickScan') : t('scan.detail');
  // A local crop takes the place of the linked file.
  const screenImage = imageEdit ?? uri;
  const { uri: displayUri, uploadSource } = resolveScanImageSource(item, screenImage);
  // Stands after the hooks, which must run on every render. A `uri` that is no app file is refused
  // even if the link names an item too.
  if (!displayUri || (uri && !isAppFileUri(uri))) return <ScanNotFound title={title} />;

  // Compares addresses instead of keeping a flag, so a crop with a new address ends the failure by
  // itself: after 'a' has failed, 'b' counts as untried.
  const hasPreviewFailed = failedUri === displayUri;
  const canStart = uploadSource !== null && !hasPreviewFailed;
  const startScan = () => {
    // Needed besides the disabled button, because the results also call this to scan again, and
    // their button has no such check.
    if (canStart) scan(uploadSource);
  };
  const openProposal = () => router.push(routes.scanPropose(displayUri, itemId, encodeScanImageDraft(imageEdit)));
  const handleImageEditCommit: CommitEditedImage = async (crop) => {
    await (item ? commitToItem(item) : commitImageEdit)(crop);
  };

  return (
    <ScanPage title={title}>
      <ScanPageBody>
        <ScannedImagePreview
          key={previewAttempt}
          uri={displayUri}
          {...resolveScanPreviewDimensions(imageEdit, item)}
          maxWidthRatio={0.86}
          maxHeightRatio={0.58}
          showLabel={false}
          onLoad={() => setFailedUri(undefined)}
          onError={() => setFailedUri(displayUri)}
        />
        <ScanImageEditor
          item={item}
          image={screenImage}
          onCommit={handleImageEditCommit}
          disabled={view.phase !== 'idle'}
        />
        {hasPreviewFailed && (
          <ScanErrorCard
            message={t('scan.previewUnavailable')}
            onRetry={() => {
              setFailedUri(undefined);
              // The number is the preview's key: a new one mounts another preview, which loads the
              // same address afresh.
              setPreviewAttempt(previewAttempt + 1);
            }}
          />
        )}
        {view.phase === 'idle' ? (
          <ScanStartActions
            image={{
              id: itemId ?? 'scan',
              label: t('scan.batchItem', { index: 1 }),
              image: { uri: displayUri, ...item?.editing, ...imageEdit },
              onCommit: handleImageEditCommit,
            }}
            disabled={!canStart}
            onScan={startScan}
            onPropose={openProposal}
          />
        ) : (
          <ScanResults
            {...view}
            onScan={startScan}
            onRetry={retry}
            onPropose={openProposal}
            onMatchAction={item && (() => useDropZoneStore.getState().removeItem(item.id))}
          />
        )}
      </ScanPageBody>
    </ScanPage>
  );
}
