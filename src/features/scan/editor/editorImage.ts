import type { ImageEditExport } from './exportImageEdit';
import type { ImageEditing } from './imageEdit';

/** What the editor opens. With the `source` and `edit` of an earlier crop it starts from those. */
export type EditorImage = { uri: string; width?: number; height?: number } & Partial<ImageEditing>;

export type EditedImage = ImageEditExport;

/**
 * Takes a crop over. Its file is deleted when the editor closes, so copy it before resolving; a rejection keeps the
 * editor open.
 */
export type CommitEditedImage = (image: EditedImage) => Promise<void>;
