import { createHash } from 'node:crypto';
import { readFileSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

/** A short text that changes with any file in these folders. */
export function fingerprint(folders: readonly string[]): string {
  const hash = createHash('sha256');
  for (const folder of folders) {
    for (const entry of readdirSync(folder, { recursive: true, encoding: 'utf8' }).toSorted()) {
      const path = join(folder, entry);
      if (statSync(path).isFile()) hash.update(entry).update(readFileSync(path));
    }
  }
  return hash.digest('hex').slice(0, 12);
}
