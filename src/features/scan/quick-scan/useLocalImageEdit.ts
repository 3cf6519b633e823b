import { useState } from 'react';
import type { DropZoneItem } from '../drop-zone/dropZoneItem';
import type { EditedImage } from '../editor/editorImage';
import { useLocalImageEditSession } from '../form/localImageEditSession';

/** The crop of a photo that is not in the drop zone. It lasts as long as the screen. */
export function useLocalImageEdit(initialEdit: EditedImage | null = null) {
  const [imageEdit, setImageEdit] = useState(initialEdit);
  const session = useLocalImageEditSession(initialEdit?.uri);

  async function commitImageEdit(image: EditedImage): Promise<EditedImage> {
    const copy = await session.commit(image);
    setImageEdit(copy);
    return copy;
  }

  return { imageEdit, commitImageEdit, retainFiles: session.retain };
}

export const resolveScanPreviewDimensions = (imageEdit: EditedImage | null, item: DropZoneItem | undefined) => ({
  imageWidth: imageEdit?.width ?? item?.imageWidth,
  imageHeight: imageEdit?.height ?? item?.imageHeight,
});
