import './importMeta.web';
import { loadOpenCV } from '@opencvjs/web';
import type { Size } from '../images/types';
import { type Pixels, findOutlines, warp } from './routines.web';
import type { Point } from './types';

export type Job = { picture: Blob; crop?: { corners: readonly Point[]; size: Size } };
export type Outcome<Result> = { result: Result } | { error: string };

async function decode(picture: Blob): Promise<Pixels> {
  const bitmap = await createImageBitmap(picture);
  const { width, height } = bitmap;
  const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  context.drawImage(bitmap, 0, 0);
  bitmap.close();
  return context.getImageData(0, 0, width, height);
}

function encode({ data, width, height }: Pixels): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext('2d')!.putImageData(new ImageData(data, width, height), 0, 0);
  return canvas.convertToBlob({ type: 'image/png' });
}

async function run({ picture, crop }: Job) {
  const [cv, pixels] = await Promise.all([loadOpenCV(), decode(picture)]);
  return crop ? encode(warp(cv, pixels, crop.corners, crop.size)) : findOutlines(cv, pixels);
}

// OpenCV remembers a failed start. As an error of the worker, it makes the page start a new one for the next job.
loadOpenCV().catch(reportError);

self.addEventListener('message', ({ data, ports: [reply] }: MessageEvent<Job>) => {
  run(data).then(
    (result) => reply?.postMessage({ result }, []),
    (error: unknown) => reply?.postMessage({ error: String(error) }, []),
  );
});
