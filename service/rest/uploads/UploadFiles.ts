import { randomBytes } from 'node:crypto';
import { mkdir, readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

const PREFIX = 'upload/';

/** Tells an uploaded picture from a drawn one. Only such a key ever becomes part of a path. */
export const isUploadKey = (key: string) => /^upload\/[0-9a-f]{32}$/.test(key);

/** The uploaded pictures, each one upright JPEG. Whoever knows a key may see the picture, so keys can't be guessed. */
export class UploadFiles {
  private readonly folder: string;

  constructor(dataDir: string) {
    this.folder = join(dataDir, 'uploads');
  }

  /** Tells the picture's key. */
  async add(picture: Buffer): Promise<string> {
    const key = PREFIX + randomBytes(16).toString('hex');
    await mkdir(this.folder, { recursive: true });
    await writeFile(this.pathOf(key), picture);
    return key;
  }

  async read(key: string): Promise<Buffer | undefined> {
    return isUploadKey(key) ? readFile(this.pathOf(key)).catch(() => undefined) : undefined;
  }

  async remove(keys: readonly string[]): Promise<void> {
    await Promise.all(keys.filter(isUploadKey).map((key) => rm(this.pathOf(key), { force: true })));
  }

  async keepOnly(keys: readonly string[]): Promise<void> {
    const kept = new Set(keys);
    const names = await readdir(this.folder).catch(() => []);
    await this.remove(names.map((name) => PREFIX + name).filter((key) => !kept.has(key)));
  }

  private pathOf(key: string): string {
    return join(this.folder, key.slice(PREFIX.length));
  }
}
