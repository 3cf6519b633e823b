/*
 * Lets the user pick a photo for the card's back, crop it and send it, while the owner does the
 * work behind the callbacks. With no photo on the device it offers the pick button, beside a note
 * if one was uploaded before. With a photo, it shows a thumbnail next to the buttons, and the
 * confirmation below them goes through CropSubmissionGuard before the upload runs. The optional
 * props decide whether cropping and confirming exist at all.
 */
import ImagePlus from 'lucide-react-native/icons/image-plus';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { computePhotocardFrameSize } from '@/features/photocards/frameSize';
import { playImpactHaptic } from '@/platform/haptics';
import { Button } from '@/ui/forms/Button';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Note } from '@/ui/text/Note';
import { CropSubmissionGuard } from '../../editor/CropSubmissionGuard';
import type { CommitEditedImage, EditorImage } from '../../editor/editorImage';
import { ImageEditorButton } from '../../editor/ImageEditorButton';
import type { CropReviewImage } from '../../editor/useCropQualityReview';
import { VERSO_SIZE, VersoPicture } from './VersoPicture';

export interface VersoUploadViewProps {
  versoImageUri?: string | null;
  imageDimensions?: { width?: number; height?: number };
  /**
   * Locks picking, cropping and confirming, so that the photo cannot be changed from here while it
   * is being sent.
   */
  isUploadingVerso: boolean;
  /** The owner holds the photo's upload key. */
  hasUploaded?: boolean;
  onPickVerso: () => void;
  /** With these two, the photo can be cropped. */
  editorImage?: EditorImage;
  onEditVerso?: CommitEditedImage;
  /** With it, the photo goes up only after "Use image"; without, picking is all there is to do. */
  onUploadVerso?: () => Promise<void>;
}

/** A photo of one's own as the card's back. */
export function VersoUploadView({
  versoImageUri,
  imageDimensions,
  isUploadingVerso,
  hasUploaded = false,
  onPickVerso,
  editorImage,
  onEditVerso,
  onUploadVerso,
}: VersoUploadViewProps) {
  const { t } = useAppTranslation();
  // Shared by the first pick and by a later change, so both lock alike and give the same haptic.
  const pickButton = {
    variant: 'outlined',
    disabled: isUploadingVerso,
    'aria-busy': isUploadingVerso,
    onPress() {
      playImpactHaptic('light');
      onPickVerso();
    },
  } as const;
  const changeButton = <Button {...pickButton}>{t('scan.versoChange')}</Button>;

  // The key can outlive the photo: a draft restored by useVersoChoice may have a key but has no
  // device address, so there is only a note to show.
  if (!versoImageUri) {
    return hasUploaded ? (
      <XStack items="center" gap="3">
        <Note flex={1}>{t('scan.versoAlreadyUploaded')}</Note>
        {changeButton}
      </XStack>
    ) : (
      <Button {...pickButton} icon={isUploadingVerso ? BusyIcon : ImagePlus}>
        {t('scan.versoPickImage')}
      </Button>
    );
  }

  // Cropping needs both the image and a way to commit the result; with either missing, the editor
  // button goes and the guard gets no images.
  const crop = editorImage && onEditVerso ? { image: editorImage, onCommit: onEditVerso } : undefined;
  // The thumbnail's box of 80 by 110 takes the place of the screen, and ratios of 1 leave all of
  // it to the picture.
  const size = computePhotocardFrameSize({
    imageWidth: imageDimensions?.width,
    imageHeight: imageDimensions?.height,
    screenWidth: VERSO_SIZE.width,
    screenHeight: VERSO_SIZE.height,
    maxWidthRatio: 1,
    maxHeightRatio: 1,
  });

  return (
    <XStack items="center" gap="3">
      <VersoPicture uri={versoImageUri} size={size} />
      <YStack flex={1} minW={0} gap="2">
        <XStack flexWrap="wrap" items="center" gap="2">
          <YStack grow={1}>{changeButton}</YStack>
          {crop && (
            <YStack grow={1}>
              <ImageEditorButton {...crop} disabled={isUploadingVerso} />
            </YStack>
          )}
          {isUploadingVerso && <AppSpinner />}
        </XStack>
        {onUploadVerso && !hasUploaded && (
          <VersoUploadConfirmation
            images={crop ? [{ id: 'verso', label: t('scan.verso'), ...crop }] : []}
            isUploading={isUploadingVerso}
            onUpload={onUploadVerso}
          />
        )}
      </YStack>
    </XStack>
  );
}

interface VersoUploadConfirmationProps {
  /** Checked for a crop that cuts the card, before anything is sent. */
  images: CropReviewImage[];
  isUploading: boolean;
  onUpload: () => Promise<void>;
}

/**
 * The button calls the guard's `onSubmit`, not `onUpload`, so the crop check comes first; when the
 * guard asks for confirmation, the label changes to say that the user goes on anyway.
 */
function VersoUploadConfirmation({ images, isUploading, onUpload }: VersoUploadConfirmationProps) {
  const { t } = useAppTranslation();
  return (
    <CropSubmissionGuard images={images} onSubmit={onUpload} disabled={isUploading}>
      {({ onSubmit, checking, needsConfirmation }) => (
        <Button theme="active" disabled={isUploading || checking} onPress={onSubmit}>
          {needsConfirmation ? t('imageEditor.continueAnyway') : t('imageEditor.useImage')}
        </Button>
      )}
    </CropSubmissionGuard>
  );
}
