import chromium, { inflate, setupLambdaEnvironment } from '@sparticuz/chromium';
import { existsSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

/** A Chromium: the one that BROWSER_PATH names, the system's, or the one that comes with the packages. */
export async function findBrowser() {
  const installed = [process.env.BROWSER_PATH, '/usr/bin/chromium', '/usr/bin/google-chrome'];
  const found = installed.find((path) => path && existsSync(path));
  if (found) return found;
  // The packaged one brings its libraries and a font of its own, so that a bare machine can run it.
  const packed = join(fileURLToPath(import.meta.resolve('@sparticuz/chromium')), '../../bin');
  await inflate(join(packed, 'al2023.tar.br'));
  setupLambdaEnvironment(join(tmpdir(), 'al2023', 'lib'));
  return chromium.executablePath();
}
