import { createHash } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { Hono } from 'hono';
import { drawPicture } from '../art/drawPicture';
import { fingerprint } from '../fingerprint';
import { type PictureVariant, pictureWidths } from './pictures';

const artFolder = join(__dirname, '..', 'art');

/** Sample pictures, drawn when they are first asked for and kept as files until the drawings change. */
export function pictureRoutes(dataDir: string) {
  const folder = join(dataDir, `pictures-${fingerprint([artFolder])}`);
  mkdirSync(folder, { recursive: true });
  const inWork = new Map<string, Promise<Buffer | undefined>>();

  const getPicture = async (key: string, variant: PictureVariant): Promise<Buffer | undefined> => {
    const file = join(folder, createHash('sha1').update(`${key}/${variant}`).digest('hex'));
    const kept = await readFile(file).catch(() => undefined);
    if (kept) return kept;

    const svg = drawPicture(key, pictureWidths[variant]);
    if (!svg) return undefined;
    const { default: sharp } = await import('sharp');
    const drawn = sharp(Buffer.from(svg));
    const picture = await (
      variant === 'download' ? drawn.jpeg({ quality: 90 }) : drawn.webp({ quality: 84 })
    ).toBuffer();
    await writeFile(`${file}.new`, picture);
    await rename(`${file}.new`, file);
    return picture;
  };

  return new Hono().get('/*', async (c) => {
    const [, key = '', variant = '', extension] = /^\/pictures\/(.+)\/(\w+)\.(webp|jpg)$/.exec(c.req.path) ?? [];
    if (!Object.hasOwn(pictureWidths, variant)) return c.notFound();

    const id = `${key}/${variant}`;
    const work = inWork.get(id) ?? getPicture(key, variant as PictureVariant).finally(() => inWork.delete(id));
    inWork.set(id, work);
    const picture = await work;
    if (!picture) return c.notFound();
    return c.body(new Uint8Array(picture), 200, {
      'Content-Type': extension === 'jpg' ? 'image/jpeg' : 'image/webp',
      'Cache-Control': 'public, max-age=86400',
      'Access-Control-Allow-Origin': '*',
    });
  });
}
