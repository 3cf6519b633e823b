import { Hono } from 'hono';
import { createHash } from 'node:crypto';
import { globSync, mkdirSync, readdirSync } from 'node:fs';
import { readFile, rename, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { drawPicture } from '../art/drawPicture';
import { fingerprint } from '../fingerprint';
import type { UploadFiles } from '../rest/uploads/UploadFiles';
import { type PictureVariant, isPictureVariant, pictureExtension, pictureWidths } from './pictures';

const artFolder = join(__dirname, '..', 'art');
const cacheFolder = join(__dirname, '..', '..', '.cache', 'pictures');

/** Where the drawn pictures are kept until the drawings change. All services share them. */
function prepareFolder(): string {
  const current = fingerprint(globSync(join(artFolder, '**', '*.ts')));
  mkdirSync(join(cacheFolder, current), { recursive: true });
  for (const outdated of readdirSync(cacheFolder).filter((name) => name !== current)) {
    // What a service still writes there meanwhile goes with the next start.
    rm(join(cacheFolder, outdated), { recursive: true, force: true }).catch(() => undefined);
  }
  return join(cacheFolder, current);
}

async function encode(picture: Buffer, variant: PictureVariant): Promise<Buffer> {
  const { default: sharp } = await import('sharp');
  const sized = sharp(picture).resize({ width: pictureWidths[variant], withoutEnlargement: true });
  // Lists of thousands of cards ask for many at once: the least effort halves the time of each.
  const encoded = variant === 'download' ? sized.jpeg({ quality: 90 }) : sized.webp({ quality: 84, effort: 0 });
  return encoded.toBuffer();
}

/** Other services may read the folder at any time, so a file is complete when its name appears. */
async function keep(file: string, picture: Buffer): Promise<void> {
  const unfinished = `${file}.${process.pid}`;
  await writeFile(unfinished, picture);
  await rename(unfinished, file);
}

/** Uploaded pictures, and the sample ones, which are drawn when they are first asked for. */
export function pictureRoutes(uploads: UploadFiles) {
  const folder = prepareFolder();
  const inWork = new Map<string, Promise<Buffer | undefined>>();

  const getPicture = async (key: string, variant: PictureVariant): Promise<Buffer | undefined> => {
    const upload = await uploads.read(key);
    if (upload) return encode(upload, variant);

    const file = join(folder, createHash('sha1').update(`${key}/${variant}`).digest('hex'));
    const kept = await readFile(file).catch(() => undefined);
    if (kept) return kept;

    const svg = drawPicture(key, pictureWidths[variant]);
    if (!svg) return undefined;
    const picture = await encode(Buffer.from(svg), variant);
    // A newer service may have cleared the folder meanwhile; then the picture is drawn anew each time.
    await keep(file, picture).catch(() => undefined);
    return picture;
  };

  return new Hono().get('/*', async (c) => {
    const [, key = '', variant = '', extension] =
      /^\/pictures\/([\w./-]{1,200})\/(\w+)\.(webp|jpg)$/.exec(c.req.path) ?? [];
    if (!isPictureVariant(variant) || extension !== pictureExtension(variant)) return c.notFound();

    const id = `${key}/${variant}`;
    const work = inWork.get(id) ?? getPicture(key, variant).finally(() => inWork.delete(id));
    inWork.set(id, work);
    const picture = await work;
    if (!picture) return c.notFound();
    return c.body(new Uint8Array(picture), 200, {
      'Content-Type': extension === 'jpg' ? 'image/jpeg' : 'image/webp',
      'Cache-Control': 'public, max-age=86400',
    });
  });
}
