import type { ImageFile, Size } from '@/platform/images/types';
import { getUploadScale, isPositive } from '../photos/uploadLimits';
import { getEditOutputSize, type ImageEdit, type ImageEditing, validateImageEdit } from './imageEdit';

/** A rendered crop, with what it was made from. */
export type ImageEditExport = ImageFile & ImageEditing;

export type ImageRenderer = {
  /** Cuts the edit's outline out of the photo into a new file of exactly this size. */
  render(source: ImageFile, edit: ImageEdit, size: Size): Promise<ImageFile>;
};

const MIN_LONG_SIDE = 600;

/** Renders a crop within the limits of an upload, never enlarged. The file is the caller's to delete. */
export async function exportImageEdit(
  source: ImageFile,
  edit: ImageEdit,
  renderer: ImageRenderer,
): Promise<ImageEditExport> {
  if (!source.uri || !isPositive(source.width) || !isPositive(source.height) || !validateImageEdit(edit)) {
    throw new Error('Invalid image crop');
  }
  const { width, height } = getEditOutputSize(source, edit);
  if (Math.max(width, height) < MIN_LONG_SIDE || Math.min(width, height) < 1) {
    throw new Error('Crop is too small (600 px minimum on the longest side)');
  }
  const size = scaleSize({ width, height }, getUploadScale({ width, height }));
  return { ...(await renderer.render(source, edit, size)), source, edit };
}

/** In whole pixels, of which at least one is left. */
export const scaleSize = ({ width, height }: Size, scale: number): Size => ({
  width: Math.max(1, Math.round(width * scale)),
  height: Math.max(1, Math.round(height * scale)),
});

/** Hands a rendered crop over. Should that fail, its file is discarded and the failure passed on. */
export async function commitImageExport(
  result: ImageEditExport,
  commit: (result: ImageEditExport) => Promise<void>,
  discard: (uri: string) => unknown,
): Promise<void> {
  try {
    await commit(result);
  } catch (error) {
    await discard(result.uri);
    throw error;
  }
}
