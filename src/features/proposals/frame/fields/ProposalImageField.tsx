/*
 * Lets the user pick a proposal's picture and shows it as a thumbnail with a caption. The picked
 * image is held by the parent and comes back through props; only the pick error is kept here. A
 * press clears that error, opens the picker and reports an image upwards if there is one.
 */
import ImagePlus from 'lucide-react-native/icons/image-plus';
import { useState } from 'react';
import { SizableText, useTheme, XStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { pickScanImage } from '@/features/scan/photos/pickScanImage';
import type { PickedImage } from '@/platform/image-picker/types';
import { BareButton } from '@/ui/forms/BareButton';
import { Button } from '@/ui/forms/Button';
import { FormAlert } from '@/ui/forms/FormAlert';
import { AppImage } from '@/ui/image/AppImage';
import { Note } from '@/ui/text/Note';
import type { ProposalTexts } from '../ProposalKind';
import { ProposalField } from './ProposalField';

const THUMBNAIL = { width: 80, height: 80, borderRadius: 8 };

interface ProposalImageFieldProps {
  texts: NonNullable<ProposalTexts['image']>;
  image: PickedImage | null;
  /** The edited record's own, shown until another is picked. */
  existingImageUri?: string | null;
  /**
   * Gets null when the pick is removed. The thumbnail then falls back to the existing picture, if
   * the record has one.
   */
  onChange: (image: PickedImage | null) => void;
}

/** A cancelled or failed pick leaves the picture as it was. */
export function ProposalImageField({ texts, image, existingImageUri, onChange }: ProposalImageFieldProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const [coverError, setCoverError] = useState(false);
  // A pick wins over the stored picture. This one value also decides whether the button offers to
  // choose or to change, and whether the thumbnail row is drawn at all.
  const uri = image?.uri ?? existingImageUri;

  const selectCover = async () => {
    setCoverError(false);
    // After a failure the catch handler returns undefined, so picked is empty and the next line
    // leaves the parent's image alone.
    const picked = await pickScanImage().catch(() => setCoverError(true));
    if (picked) onChange(picked);
  };

  // The remove button needs both a picked image and a text for it, so a stored picture can't be
  // removed here. A pick with an empty file name is captioned with the general text instead.
  return (
    <ProposalField label={t(texts.title)} required>
      <Button
        variant="outlined"
        icon={ImagePlus}
        onPress={handleAsyncAction(selectCover, 'catalogue-proposal.selectCover')}
      >
        {t(uri ? texts.change : texts.choose)}
      </Button>
      {uri ? (
        <XStack items="center" gap="3" mt="1">
          <AppImage uri={uri} containerStyle={THUMBNAIL} backgroundColor={theme.surfaceMuted.val} />
          <Note flex={1} numberOfLines={2}>
            {image ? image.fileName || t(texts.selected) : t(texts.stored ?? texts.selected)}
          </Note>
          {image && texts.remove ? (
            <BareButton minH={44} px="2" rounded="3" onPress={() => onChange(null)}>
              <SizableText size="3" fontWeight="600" color="danger">
                {t(texts.remove)}
              </SizableText>
            </BareButton>
          ) : null}
        </XStack>
      ) : null}
      {coverError && <FormAlert>{t(texts.pickError)}</FormAlert>}
    </ProposalField>
  );
}
