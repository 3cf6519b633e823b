import { forEachConcurrently } from '../preparation/concurrency';

const WORKER_COUNT = 4;

/** Null when there is no such file. */
export type GetFileSize = (path: string) => Promise<number | null>;

/** By path, the size of each of the pictures' files that is there. A file that several share is looked at once. */
export async function findFileSizes(
  images: readonly { absolutePath: string }[],
  getSize: GetFileSize,
): Promise<Map<string, number>> {
  const sizes = new Map<string, number>();
  const paths = [...new Set(images.map(({ absolutePath }) => absolutePath))];
  await forEachConcurrently(paths, WORKER_COUNT, async (path) => {
    const size = await getSize(path);
    if (size !== null) sizes.set(path, size);
  });
  return sizes;
}
