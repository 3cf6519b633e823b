import { files } from '@/platform/files';
import { decodeImage } from '@/platform/images';
import type { DecodedImage, DecodeImage, ImageFile, Size } from '@/platform/images/types';
import { getFileName } from './fileAddress';
import { ScanUploadPreparationError } from './ScanUploadPreparationError';
import { getUploadScale, isPositive, MAX_LONG_SIDE, MAX_SHORT_SIDE, MAX_UPLOAD_FILE_SIZE_BYTES } from './uploadLimits';

export type ScanUploadFile = {
  uri: string;
  width?: number | null;
  height?: number | null;
  fileName?: string | null;
  mimeType?: string | null;
  /** Already a JPEG within the limits: it is checked, and not encoded again. */
  normalized?: boolean;
};

/** A picture to upload, or just its address. */
export type ScanUploadSource = string | ScanUploadFile;

type PreparedScanUpload = {
  source: ScanUploadFile & Size;
  /** Deletes the file that was made for it, if any. Never fails. */
  cleanup: () => Promise<void>;
};

const QUALITIES = [0.8, 0.6, 0.4, 0.25];
const PASSES = 3;
const SHRINK_FACTOR = 0.8;

export const toScanUploadFile = (source: ScanUploadSource): ScanUploadFile =>
  typeof source === 'string' ? { uri: source } : source;

const discard = (uri: string) => files.remove(uri).catch(() => {});

async function readFileSize(uri: string): Promise<number> {
  const size = await files.getSize(uri).catch(() => null);
  if (isPositive(size)) return size;
  throw new ScanUploadPreparationError(
    'image-size-unavailable',
    'The image size could not be verified. Please try again with another image.',
  );
}

function refuseUnreadable(): never {
  throw new ScanUploadPreparationError(
    'image-dimensions-unavailable',
    'The image dimensions could not be verified. Please try again with another image.',
  );
}

const requireSize = ({ width, height }: Pick<ScanUploadFile, 'width' | 'height'>): Size =>
  isPositive(width) && isPositive(height) ? { width, height } : refuseUnreadable();

/** The decoder's own words for a file that is no picture mean nothing to a collector. */
const decode: DecodeImage = (uri, change) => decodeImage(uri, change).catch(refuseUnreadable);

function reuse(file: ScanUploadFile, fileSize: number): PreparedScanUpload {
  if (fileSize > MAX_UPLOAD_FILE_SIZE_BYTES) {
    throw new ScanUploadPreparationError(
      'image-too-large',
      'The normalized image is larger than the 5 MB upload limit.',
    );
  }
  const size = requireSize(file);
  if (getUploadScale(size) < 1) {
    throw new ScanUploadPreparationError(
      'image-dimensions-unavailable',
      'The normalized image dimensions exceed the upload limit.',
    );
  }
  return { source: { ...file, ...size }, cleanup: async () => {} };
}

/** The one side to scale to in this pass; nothing when the picture fits. */
function getResize({ width, height }: Size, pass: number): Partial<Size> | undefined {
  if (!width || !height) return undefined;
  const [long, short] = [MAX_LONG_SIDE, MAX_SHORT_SIDE].map((side) => Math.round(side * SHRINK_FACTOR ** pass));
  const bounds = width >= height ? { width: long!, height: short! } : { width: short!, height: long! };
  if (width <= bounds.width && height <= bounds.height) return undefined;
  return bounds.width / width <= bounds.height / height ? { width: bounds.width } : { height: bounds.height };
}

/** The best JPEG of this picture that is within the limits, if there is one. */
async function encodeWithinLimits(image: DecodedImage): Promise<ImageFile | undefined> {
  for (const quality of QUALITIES) {
    const { uri, width, height } = await image.save('jpeg', quality);
    try {
      if ((await readFileSize(uri)) <= MAX_UPLOAD_FILE_SIZE_BYTES) {
        const size = requireSize({ width: width || image.width, height: height || image.height });
        if (getUploadScale(size) === 1) return { uri, ...size };
      }
    } catch (error) {
      await discard(uri);
      throw error;
    }
    await discard(uri);
  }
}

async function compress({ uri, width, height }: ScanUploadFile): Promise<ImageFile> {
  const original = isPositive(width) && isPositive(height) ? undefined : await decode(uri);
  const size = {
    width: isPositive(width) ? width : (original?.width ?? 0),
    height: isPositive(height) ? height : (original?.height ?? 0),
  };
  try {
    for (let pass = 0; pass < PASSES; pass++) {
      const resize = getResize(size, pass);
      const image = original && !resize ? original : await decode(uri, { resize });
      try {
        const jpeg = await encodeWithinLimits(image);
        if (jpeg) return jpeg;
      } finally {
        if (image !== original) image.release();
      }
    }
  } finally {
    original?.release();
  }
  throw new ScanUploadPreparationError(
    'image-too-large',
    'The image is too large to upload after compression. Please choose a smaller image.',
  );
}

function getJpegName({ uri, fileName }: ScanUploadFile): string {
  const name = (fileName ?? getFileName(uri)).replace(/\.[^.]*$/, '');
  return `scan-upload-${name || 'scan-upload'}.jpg`;
}

/**
 * Brings a picture to an upright JPEG that the service takes. Fails with a `ScanUploadPreparationError` for
 * an unfit picture, and then leaves no file behind.
 */
export async function prepareScanUploadSource(source: ScanUploadSource): Promise<PreparedScanUpload> {
  const file = toScanUploadFile(source);
  const fileSize = await readFileSize(file.uri);
  if (file.normalized) return reuse(file, fileSize);

  const jpeg = await compress(file);
  return {
    source: { ...file, ...jpeg, fileName: getJpegName(file), mimeType: 'image/jpeg' },
    cleanup: () => discard(jpeg.uri),
  };
}
