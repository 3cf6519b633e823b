/*
 * Decides what the crop button edits and where the crop is saved. An item brings its own picture
 * and is saved in the drop-zone store; without one, the caller's image and `onCommit` are used.
 */
import { View } from 'tamagui';
import { type DropZoneItem, isPrepared } from '../drop-zone/dropZoneItem';
import { useDropZoneStore } from '../drop-zone/dropZoneStore';
import type { CommitEditedImage, EditedImage, EditorImage } from '../editor/editorImage';
import { ImageEditorButton } from '../editor/ImageEditorButton';

/** Saves a crop on a drop-zone item. */
export const commitToItem =
  ({ id, cachedUri }: DropZoneItem): CommitEditedImage =>
  (crop) =>
    useDropZoneStore.getState().commitImageEdit(id, cachedUri ?? '', crop);

interface ScanImageEditorProps {
  /** Wins over `image` and `onCommit`. */
  item?: DropZoneItem;
  image?: string | EditedImage;
  onCommit: CommitEditedImage;
  disabled?: boolean;
}

function getCrop({ item, image, onCommit }: ScanImageEditorProps) {
  if (item) {
    // Returns here instead of falling through to `image`, so an unprepared item never opens the
    // caller's picture in its place.
    if (!isPrepared(item)) return undefined;
    // The staged file is preferred to the cached one, and the item's earlier editing values go
    // along with it.
    const original: EditorImage = { uri: item.stagedUri ?? item.cachedUri, ...item.editing };
    return { image: original, onCommit: commitToItem(item) };
  }
  return image ? { image: typeof image === 'string' ? { uri: image } : image, onCommit } : undefined;
}

/** The crop button under a photo; none while the photo is being prepared. */
export function ScanImageEditor(props: ScanImageEditorProps) {
  const crop = getCrop(props);
  return crop ? (
    <View self="center">
      <ImageEditorButton {...crop} disabled={props.disabled} />
    </View>
  ) : null;
}
