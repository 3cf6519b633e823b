import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { SizableText, XStack, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { ImageEditorButton } from './ImageEditorButton';
import { type CropReviewImage, useCropQualityReview } from './useCropQualityReview';

type GuardedSubmit = {
  onSubmit: () => void;
  checking: boolean;
  /** Warnings are shown: the next press sends anyway, and the control should say so. */
  needsConfirmation: boolean;
};

interface CropSubmissionGuardProps {
  images: readonly CropReviewImage[];
  onSubmit: () => Promise<unknown>;
  /** Concerns the buttons beside the warnings only. */
  disabled?: boolean;
  /** Side margin of the notices, above a control that reaches from edge to edge. */
  inset?: number;
  /** Draws the screen's submit control. */
  children: (submit: GuardedSubmit) => ReactNode;
}

/** Stands around a submit control, and asks first when a crop seems to cut its card. */
export function CropSubmissionGuard({
  images,
  onSubmit,
  disabled = false,
  inset = 0,
  children,
}: CropSubmissionGuardProps) {
  const { t } = useAppTranslation();
  const { warnings, checking, requestSubmit, continueAnyway } = useCropQualityReview(images, onSubmit);
  const needsConfirmation = warnings.length > 0;
  const submit = handleAsyncAction(
    needsConfirmation ? continueAnyway : requestSubmit,
    'image-editor.crop_review_submit',
  );

  return (
    <YStack gap="3">
      {checking && (
        <XStack role="status" items="center" justify="center" gap="2" mx={inset}>
          <AppSpinner aria-hidden />
          <SizableText size="3" color="textMuted">
            {t('imageEditor.checkingCrops')}
          </SizableText>
        </XStack>
      )}
      {needsConfirmation && (
        <YStack gap="2" mx={inset} p="3" rounded={12} borderWidth={1} borderColor="warning" bg="warningBg">
          <SizableText role="alert" size="3" lineHeight="20px" color="warningText">
            {t('imageEditor.clipped')}
          </SizableText>
          <ScrollView nestedScrollEnabled style={{ maxHeight: 144 }} contentContainerStyle={{ gap: 8 }}>
            {warnings.map(({ id, label, image, onCommit }) => (
              <XStack key={id} items="center" gap="3">
                <SizableText flex={1} fontWeight="600" color="warningText">
                  {label}
                </SizableText>
                <YStack rounded={12} bg="background">
                  <ImageEditorButton
                    image={image}
                    onCommit={onCommit}
                    label={t('imageEditor.modify')}
                    disabled={disabled || checking}
                  />
                </YStack>
              </XStack>
            ))}
          </ScrollView>
        </YStack>
      )}
      {children({ onSubmit: submit, checking, needsConfirmation })}
    </YStack>
  );
}
