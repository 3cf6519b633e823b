/*
 * A button that mounts the crop editor when pressed and unmounts it on cancel or once the commit
 * has resolved.
 */
import Crop from 'lucide-react-native/icons/crop';
import { useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Button } from '@/ui/forms/Button';
import type { CommitEditedImage, EditorImage } from './editorImage';
import { ImageEditor } from './ImageEditor';

interface ImageEditorButtonProps {
  image: EditorImage;
  onCommit: CommitEditedImage;
  disabled?: boolean;
  /** "Crop" when absent. */
  label?: string;
}

/** Opens the crop editor on `image` and `onCommit` as they are at the press. */
export function ImageEditorButton({ image, onCommit, disabled = false, label }: ImageEditorButtonProps) {
  const { t } = useAppTranslation();
  // Undefined while closed. Later changes of the props don't reach an open editor. If `onCommit`
  // rejects, `close` is skipped: the editor stays open and gets the rejection through the returned
  // promise.
  const [opened, setOpened] = useState<Pick<ImageEditorButtonProps, 'image' | 'onCommit'>>();
  const close = () => setOpened(undefined);
  return (
    <>
      <Button variant="outlined" icon={Crop} disabled={disabled} onPress={() => setOpened({ image, onCommit })}>
        {label ?? t('imageEditor.crop')}
      </Button>
      {opened && (
        <ImageEditor image={opened.image} onCancel={close} onCommit={(edited) => opened.onCommit(edited).then(close)} />
      )}
    </>
  );
}
