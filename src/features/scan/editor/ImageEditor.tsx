/*
 * Shows the crop editor as a modal with the canvas, buttons to rotate and reset, a message and a
 * button to commit. The state lives in `useImageEditor`: the canvas and the toolbar hand it whole
 * new edits, and the current one comes back through `edit`. The controls that change or commit the
 * crop stay locked until there is a working copy. While the editor is busy, it can't be left
 * either.
 */
import { useIsFocused } from 'expo-router';
import Check from 'lucide-react-native/icons/check';
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import X from 'lucide-react-native/icons/x';
import { Modal } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Theme, useTheme, useThemeName, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Button } from '@/ui/forms/Button';
import { FormAlert } from '@/ui/forms/FormAlert';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';
import { useReduceMotionPreference } from '@/ui/motion/useReduceMotionPreference';
import { useCloseOnBack } from '@/ui/sheet/useCloseOnBack';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { LoadingState } from '@/ui/states/LoadingState';
import { Heading } from '@/ui/text/Heading';
import { CropCanvas } from './CropCanvas';
import type { CommitEditedImage, EditorImage } from './editorImage';
import { createImageEdit, rotateImageEdit } from './imageEdit';
import { useImageEditor } from './useImageEditor';

interface ImageEditorProps {
  /**
   * Goes to `useImageEditor`; what the canvas draws is the working copy that comes back from it.
   */
  image: EditorImage;
  /**
   * The parent has to unmount the editor here, because `visible` follows the focus and not the
   * cancelling.
   */
  onCancel: () => void;
  /**
   * Closing after a successful commit is up to the parent as well.
   */
  onCommit: CommitEditedImage;
}

/**
 * The full screen on which a card is framed and straightened. It is open for as long as it is mounted, and waits out of
 * sight while a page that was opened meanwhile, as by a notification, lies over its screen.
 */
export function ImageEditor({ image, onCancel, onCommit }: ImageEditorProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const themeName = useThemeName();
  const insets = useSafeAreaInsets();
  const isMotionReduced = useReduceMotionPreference();
  // Corner moves go to `update`, while a turn or a reset goes to `changeOrientation`. When there
  // is an error and the crop is invalid too, the error decides the message.
  const editor = useImageEditor(image, onCommit);
  const { edit, workingCopy, busy, error, valid } = editor;
  // Without a working copy there is nothing to crop, even once `busy` has ended. The toolbar and
  // the commit button then stay off, but the editor can still be closed.
  const isLocked = busy || !workingCopy;
  // Losing the focus hides the modal without unmounting this component, so an unfinished edit is
  // still there when the focus returns.
  const isShown = useIsFocused();
  // Shared by the modal's close request and the back handler, so that neither can close the editor
  // in the middle of its work. The cancel button calls `onCancel` directly and is disabled for the
  // same time.
  const leave = () => {
    if (!busy) onCancel();
  };
  useCloseOnBack(isShown, leave);

  // The middle shows the canvas once there is a copy, a loading state while busy without one, and
  // otherwise stays empty. The button's spinner needs a copy as well, so the two indicators don't
  // appear together. Pointer events are off while busy, which keeps the corners from moving during
  // a commit.
  return (
    <Modal
      visible={isShown}
      aria-label={t('imageEditor.crop')}
      animationType={isMotionReduced ? 'none' : 'slide'}
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={leave}
    >
      {/* A modal stands outside the app's root: of its gestures on the phone, of its colours in the browser. */}
      <GestureHandlerRootView>
        <Theme name={themeName} forceClassName>
          <YStack flex={1} gap="3" bg="background" px={16} pt={insets.top + 6} pb={insets.bottom + 16}>
            <XStack items="center" justify="space-between" mr={-8}>
              <Heading level={2}>{t('imageEditor.crop')}</Heading>
              <HeaderIconButton
                icon={<X size={22} color={theme.color.val} />}
                ariaLabel={t('cancel')}
                disabled={busy}
                onPress={onCancel}
              />
            </XStack>
            <YStack flex={1} minH={0} pointerEvents={busy ? 'none' : 'auto'}>
              {workingCopy ? (
                <CropCanvas
                  image={workingCopy}
                  edit={edit}
                  onChange={editor.update}
                  viewportRevision={editor.viewportRevision}
                />
              ) : (
                busy && <LoadingState message={null} />
              )}
            </YStack>
            <CropToolbar
              busy={isLocked}
              onRotate={() => editor.changeOrientation(rotateImageEdit(edit))}
              onReset={() => editor.changeOrientation(createImageEdit())}
            />
            {(error || !valid) && <FormAlert>{error ? t('imageEditor.error') : t('imageEditor.invalid')}</FormAlert>}
            <Button
              theme="active"
              size="lg"
              icon={busy && workingCopy ? <AppSpinner color="primaryText" aria-hidden /> : Check}
              aria-busy={busy}
              disabled={isLocked || !valid}
              onPress={() => void editor.commit()}
            >
              {t('imageEditor.useImage')}
            </Button>
          </YStack>
        </Theme>
      </GestureHandlerRootView>
    </Modal>
  );
}

/**
 * Its `busy` is the editor's `isLocked`, so it also covers the time before the working copy
 * exists. Reset hands over a fresh edit, which takes back the turn along with the corners. A flex
 * basis of 0 with equal growth gives both buttons the same width, whatever the length of their
 * labels.
 */
function CropToolbar({ busy, onRotate, onReset }: { busy: boolean; onRotate: () => void; onReset: () => void }) {
  const { t } = useAppTranslation();
  return (
    <XStack gap="2">
      <Button grow={1} flexBasis={0} px="2" variant="outlined" icon={RotateCw} disabled={busy} onPress={onRotate}>
        {t('imageEditor.rotateShort')}
      </Button>
      <Button grow={1} flexBasis={0} px="2" variant="outlined" icon={RotateCcw} disabled={busy} onPress={onReset}>
        {t('imageEditor.reset')}
      </Button>
    </XStack>
  );
}
