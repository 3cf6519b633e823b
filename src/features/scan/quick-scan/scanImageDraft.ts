import type { EditedImage } from '../editor/editorImage';
import { editedImageSchema } from '../form/localImageEditSession';
import { isAppFileUri } from '../photos/fileAddress';

/** A crop as a text that travels in a link. */
export const encodeScanImageDraft = (image: EditedImage | null | undefined): string | undefined =>
  image ? JSON.stringify(image) : undefined;

/** Null unless the text is a valid crop whose result is `sourceUri` and whose files are the app's own. */
export function decodeScanImageDraft(sourceUri: string, text: string | undefined): EditedImage | null {
  try {
    const image = editedImageSchema.parse(JSON.parse(text ?? ''));
    return image.uri === sourceUri && [image.uri, image.source.uri].every(isAppFileUri) ? image : null;
  } catch {
    return null;
  }
}
