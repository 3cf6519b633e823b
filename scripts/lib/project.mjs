import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { listBuildFiles } from './build-files.mjs';

export const root = fileURLToPath(new URL('../../', import.meta.url));
const inRoot = (...path) => join(root, ...path);
const read = (path) => (existsSync(path) ? readFileSync(path, 'utf8') : '');

/** The project's own tools first, among them the Node that the stack needs. */
export const toolEnv = (extra = {}) => ({
  ...process.env,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  PATH: inRoot('node_modules', '.bin') + delimiter + process.env.PATH,
  ...extra,
});

/** Runs a command in the project; gives its exit code and, with `capture`, what it printed. */
export function run(command, args, { env, capture = false, quiet = false } = {}) {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, {
      cwd: root,
      env: toolEnv(env),
      stdio: ['ignore', capture || quiet ? 'pipe' : 'inherit', capture || quiet ? 'pipe' : 'inherit'],
    });
    let output = '';
    const collect = (chunk) => {
      output += chunk;
      if (!quiet) process.stdout.write(chunk);
    };
    child.stdout?.on('data', collect);
    child.stderr?.on('data', collect);
    child.on('error', reject);
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

async function runOrThrow(what, command, args, options) {
  const { code, output } = await run(command, args, { quiet: true, ...options });
  if (code !== 0) throw new Error(`${what} failed:\n${output.split('\n').slice(-40).join('\n')}`);
}

/** Installs the packages when they are missing or when the lock file has changed since. */
export async function ensureInstalled() {
  const lock = read(inRoot('package-lock.json'));
  const stamp = inRoot('node_modules', '.installed-lock');
  if (read(stamp) !== lock) {
    console.log('Installing packages (about two minutes the first time) ...');
    const command = existsSync(inRoot('node_modules')) ? 'install' : 'ci';
    await runOrThrow('Installing the packages', 'npm', [command, '--ignore-scripts', '--no-audit', '--no-fund']);
    writeFileSync(stamp, lock);
  }
  const { output } = await run('node', ['--version'], { quiet: true });
  if (Number(/^v(\d+)/.exec(output)?.[1]) < 22) {
    throw new Error(`Vellumtrove needs Node 22 or later; this machine has ${output.trim()}.`);
  }
}

const BUILD_SETTINGS =
  /^(APP_ENV|API_URL|BASE_PATH|LOCAL_DEVELOPMENT|\w+_(SITE_URL|PAGE_URL|BASE_URL)|FOLLOW_\w+|CRASH_\w+|ANALYTICS_\w+)$/;

function sourceDigest() {
  const hash = createHash('sha256');
  const files = [
    'app.config.ts',
    'babel.config.js',
    'metro.config.js',
    'package.json',
    'package-lock.json',
    'tsconfig.json',
  ];
  const folders = ['src', 'assets', 'public']
    .flatMap((folder) => readdirSync(inRoot(folder), { recursive: true, withFileTypes: true }))
    .filter((entry) => entry.isFile() && !/\.test\.tsx?$/.test(entry.name))
    .map((entry) => join(entry.parentPath, entry.name));
  for (const file of [...files.map((name) => inRoot(name)), ...folders.toSorted()]) {
    hash.update(file.slice(root.length)).update('\0').update(readFileSync(file)).update('\0');
  }
  for (const name of Object.keys(process.env).toSorted()) {
    if (BUILD_SETTINGS.test(name)) hash.update(`${name}=${process.env[name]}\0`);
  }
  return hash.digest('hex');
}

/** Whoever sets a port of their own gets a build of their own, so that several can work side by side. */
export const webDir = process.env.PORT ? join('.cache', `web-${process.env.PORT}`) : 'dist';

/** Only the first time is there anything to do. Should it fail, the service makes up for it with its first scan. */
export const ensureScanIndex = () => run('node', ['--import', 'tsx', 'scripts/fill-scan-index.ts'], { quiet: true });

/** Builds the web app unless the build at hand was made from the same sources and settings. A failure keeps that one. */
export async function ensureWebBuild() {
  const digest = sourceDigest();
  if (read(inRoot(webDir, '.digest')) === digest) return;
  console.log('Building the web app ...');
  const building = `${webDir}-building`;
  await runOrThrow('The web build', 'expo', ['export', '--platform', 'web', '--output-dir', building]);
  listBuildFiles(inRoot(building));
  writeFileSync(inRoot(building, '.digest'), digest);
  rmSync(inRoot(webDir), { recursive: true, force: true });
  renameSync(inRoot(building), inRoot(webDir));
}
