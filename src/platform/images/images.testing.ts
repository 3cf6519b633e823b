import { disk, files } from '../files/files.testing';
import type { DecodeImage, Size } from './types';

/** The size in bytes of a saved picture. */
export const getEncodedSize = jest.fn((_size: Size, _quality?: number) => 1000);

let savedCount = 0;

/** Decodes the pictures of `files.testing`, which have a size but no pixels. */
export const decodeImage: jest.MockedFunction<DecodeImage> = jest.fn(async (uri, change = {}) => {
  const { rotation = 0, resize, longestSide = Infinity } = change;
  const { width, height } = disk.get(uri) ?? {};
  if (!width || !height) throw new Error('The picture could not be decoded');
  const turned = rotation % 180 ? { width: height, height: width } : { width, height };
  const scale = resize?.width ? resize.width / turned.width : (resize?.height ?? turned.height) / turned.height;
  const scaleBy = (by: number) => ({ width: Math.round(turned.width * by), height: Math.round(turned.height * by) });
  const size = scaleBy(Math.min(scale, longestSide / Math.max(width, height)));
  return {
    ...size,
    fullSize: scaleBy(scale),
    async save(format: string, quality?: number) {
      savedCount += 1;
      const saved = `${files.cacheFolder}saved-${savedCount}.${format}`;
      disk.set(saved, { ...size, size: getEncodedSize(size, quality) });
      return { uri: saved, ...size };
    },
    release() {},
  };
});
