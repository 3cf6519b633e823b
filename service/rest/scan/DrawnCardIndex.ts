import { existsSync, globSync } from 'node:fs';
import { mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { deserialize, serialize } from 'node:v8';
import sharp from 'sharp';
import { drawPicture } from '../../art/drawPicture';
import { fingerprint } from '../../fingerprint';
import { SKETCH, toPattern, toSketch } from './likeness';

/** By picture key. */
type Patterns = Map<string, Float32Array>;

const AT_ONCE = 8;

const serviceFolder = join(__dirname, '..', '..');
const folder = join(serviceFolder, '..', '.cache', 'scan');
const version = fingerprint([...globSync(join(serviceFolder, 'art', '**', '*.ts')), join(__dirname, 'likeness.ts')]);
const file = join(folder, version);

/** Other services may read it at any time, so it is complete when its name appears. */
async function keep(patterns: Patterns): Promise<void> {
  await mkdir(folder, { recursive: true });
  await writeFile(`${file}.${process.pid}`, serialize(patterns));
  await rename(`${file}.${process.pid}`, file);
  const outdated = (await readdir(folder)).filter((name) => !name.startsWith(version));
  await Promise.all(outdated.map((name) => rm(join(folder, name), { force: true })));
}

const readKept = (): Promise<Patterns> =>
  readFile(file)
    .then<Patterns>(deserialize)
    .catch(() => new Map());

/**
 * The patterns of the drawn cards. Those of 5,000 cards take half a minute to make, so they are kept for all services
 * until the drawings change.
 */
export class DrawnCardIndex {
  static readonly isKept = () => existsSync(file);

  private known = readKept();

  /** Calls take turns, so that no card is drawn twice. `onProgress` gets 0 to 1 while cards are being drawn. */
  getPatterns(imageKeys: readonly string[], onProgress?: (done: number) => void): Promise<Patterns> {
    const before = this.known;
    const completed = before.then((known) => complete(known, imageKeys, onProgress));
    this.known = completed.catch(() => before);
    return completed;
  }
}

async function complete(known: Patterns, imageKeys: readonly string[], onProgress?: (done: number) => void) {
  const missing = imageKeys.filter((key) => !known.has(key));
  if (missing.length === 0) return known;

  const add = async (key: string) => {
    const drawing = drawPicture(key, SKETCH.width);
    if (drawing) known.set(key, toPattern(await toSketch(sharp(Buffer.from(drawing)))));
  };
  for (let start = 0; start < missing.length; start += AT_ONCE) {
    onProgress?.(start / missing.length);
    await Promise.all(missing.slice(start, start + AT_ONCE).map(add));
  }
  // A newer service may have cleared the folder meanwhile; the patterns serve this one all the same.
  await keep(known).catch(() => undefined);
  return known;
}
