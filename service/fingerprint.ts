import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';

/** A short text that changes with any of these files. */
export function fingerprint(files: readonly string[]): string {
  const hash = createHash('sha256');
  for (const file of files.toSorted()) hash.update(readFileSync(file));
  return hash.digest('hex').slice(0, 12);
}
