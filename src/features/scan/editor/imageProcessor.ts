import { files } from '@/platform/files';
import { decodeImage } from '@/platform/images';
import type { ImageChange, ImageFile, Size } from '@/platform/images/types';
import { randomUuid } from '@/platform/random';
import { vision } from '@/platform/vision';
import { MAX_LONG_SIDE } from '../photos/uploadLimits';
import { selectCardBoundary } from './cardBoundary';
import { type ImageRenderer, scaleSize } from './exportImageEdit';
import type { Corners, Rotation } from './imageEdit';

/** Enough to find a card's edges, and small enough to do so at once. */
const ANALYSIS_LONG_SIDE = 768;
const JPEG_QUALITY = 0.9;

/** A missing file is no failure. */
const deleteEditorFile = (uri: string): Promise<void> => files.remove(uri);

/** Never fails: a file that stays behind must not spoil a crop. */
export const discardEditorFile = (uri: string): Promise<void> => deleteEditorFile(uri).catch(() => {});

async function saveCopy(uri: string, change: ImageChange, format: 'jpeg' | 'png', quality?: number) {
  const image = await decodeImage(uri, change);
  try {
    return { ...(await image.save(format, quality)), fullSize: image.fullSize };
  } finally {
    image.release();
  }
}

/** An upright PNG copy of the photo, turned further by `rotation`. The caller deletes it. */
const prepareEditorImage = (uri: string, rotation: Rotation = 0): Promise<ImageFile> =>
  saveCopy(uri, { rotation }, 'png');

export type WorkingCopy = ImageFile & { /** Of the upright photo itself. */ fullSize: Size };

/**
 * An upright copy to look at; no crop is cut from it. A JPEG no larger than an upload, since writing and reading a
 * camera's photo in full would keep the editor waiting for seconds. The caller deletes it.
 */
export const prepareWorkingCopy = (uri: string): Promise<WorkingCopy> =>
  saveCopy(uri, { longestSide: MAX_LONG_SIDE }, 'jpeg', JPEG_QUALITY);

/** The corners of the one card in the upright photo, or null. */
export async function detectCardBoundary(source: ImageFile): Promise<Corners | null> {
  const resize = scaleSize(source, Math.min(1, ANALYSIS_LONG_SIDE / Math.max(source.width, source.height)));
  const small = await saveCopy(source.uri, { resize }, 'jpeg', JPEG_QUALITY);
  try {
    return selectCardBoundary(await vision.findOutlines(small.uri));
  } finally {
    await discardEditorFile(small.uri);
  }
}

/** Straightens crops into PNG files of the cache folder. */
export const nativeImageProcessor: ImageRenderer = {
  async render(source, { corners, rotation }, size) {
    const turned = await prepareEditorImage(source.uri, rotation);
    const uri = `${files.cacheFolder}card-edit-${randomUuid()}.png`;
    try {
      await vision.warp(turned.uri, corners, size, uri);
      if (!(await files.getSize(uri))) throw new Error('Image export failed');
      return { uri, ...size };
    } catch (error) {
      await discardEditorFile(uri);
      throw error;
    } finally {
      await discardEditorFile(turned.uri);
    }
  },
};
