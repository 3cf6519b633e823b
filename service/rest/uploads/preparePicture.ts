import type { UploadProfile } from '@/domain/records/uploads';
import { ServiceError } from '../../http/ServiceError';

const MAX_BYTES = 5 * 1024 * 1024;
const LONGEST_SIDE = 2250;
const AVATAR_SIDE = 1000;

/** Of the long side, in pixels. */
const minimumDimensions: Record<UploadProfile, number> = {
  photocard: 600,
  album: 200,
  artist: 200,
  member: 200,
  label: 200,
  user: 1,
};

/** What cameras and galleries make. The decoder would also run SVG, which is a program rather than a picture. */
const photoFormats = new Set(['jpeg', 'png', 'webp', 'gif', 'heif', 'tiff']);

function refuseAsNoPicture(): never {
  throw new ServiceError(422, 'This file is not a picture that can be read', { code: 'IMAGE_DIMENSIONS_UNAVAILABLE' });
}

let lastInTurn: Promise<unknown> = Promise.resolve();

/**
 * An upload as it is stored: an upright JPEG without the camera's notes. Its name and type count for nothing.
 * One is prepared after the other: together they would take all of Node's threads, which every request's session needs.
 */
export function preparePicture(file: Blob, profile: UploadProfile) {
  const prepared = lastInTurn.then(() => prepare(file, profile));
  lastInTurn = prepared.catch(() => {});
  return prepared;
}

async function prepare(file: Blob, profile: UploadProfile) {
  if (file.size > MAX_BYTES) {
    throw new ServiceError(413, 'The picture is larger than 5 MB', { code: 'PAYLOAD_TOO_LARGE' });
  }
  if (file.size === 0) refuseAsNoPicture();

  const { default: sharp } = await import('sharp');
  const picture = sharp(await file.bytes(), { autoOrient: true, failOn: 'error' });
  const { format, width, height } = await picture.metadata().catch(refuseAsNoPicture);
  if (!photoFormats.has(format)) refuseAsNoPicture();

  const minimumDimension = minimumDimensions[profile];
  if (Math.max(width, height) < minimumDimension) {
    const message = `The picture must be at least ${minimumDimension} pixels on its longest side`;
    throw new ServiceError(422, message, { code: 'IMAGE_TOO_SMALL', minimumDimension });
  }

  const side = Math.min(width, height, AVATAR_SIDE);
  const fitted =
    profile === 'user'
      ? picture.resize(side, side)
      : picture.resize(LONGEST_SIDE, LONGEST_SIDE, { fit: 'inside', withoutEnlargement: true });
  const { data, info } = await fitted
    .flatten({ background: '#fff' })
    .jpeg({ quality: 90 })
    .toBuffer({ resolveWithObject: true })
    .catch(refuseAsNoPicture);
  return { data, width: info.width, height: info.height };
}
