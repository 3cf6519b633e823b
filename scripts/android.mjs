// npm run android: builds the app, installs it on a connected phone or emulator and starts it there.
// Arguments after "--" go to Expo: `npm run android -- --device` lets you choose among several.
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { ensureInstalled, root, run, toolEnv } from './lib/project.mjs';

const port = process.env.PORT ?? '8080';
const localApi = `http://127.0.0.1:${port}/api`;
const api = process.env.API_URL ?? localApi;
const sdk = process.env.ANDROID_HOME ?? process.env.ANDROID_SDK_ROOT;
const adb = sdk ? join(sdk, 'platform-tools', 'adb') : 'adb';

/** Lets each device reach this machine's service under its own loopback address. */
async function connectDevices() {
  const { output } = await run(adb, ['devices'], { quiet: true });
  for (const [, device] of output.matchAll(/^(\S+)\tdevice\b/gm)) {
    await run(adb, ['-s', device, 'reverse', `tcp:${port}`, `tcp:${port}`], { quiet: true });
  }
}

async function shareLocalService() {
  const answer = await fetch(`${localApi}/app-version/mobile`).catch(() => undefined);
  if (!answer?.ok) throw new Error(`The local service does not answer on port ${port}. Start it first: npm start`);
  await connectDevices().catch(() => {
    throw new Error('adb was not found. Install the Android SDK and set ANDROID_HOME to its folder.');
  });
  // An emulator may start only now, and a phone forgets its connection whenever it is unplugged.
  setInterval(() => connectDevices().catch(() => {}), 3000);
}

try {
  await ensureInstalled();
  if (api === localApi) await shareLocalService();
  // Brings an earlier project up to date; what Gradle has built in it stays.
  const { code, output } = await run('expo', ['prebuild', '--platform', 'android', '--no-install'], { quiet: true });
  if (code !== 0) throw new Error(`The Android project could not be generated:\n${output}`);
} catch (error) {
  console.error(error.message);
  process.exit(1);
}

const flags = process.env.FLAG_BASE_URL ?? new URL('/flags', api).href;
spawn('expo', ['run:android', '--no-install', ...process.argv.slice(2)], {
  cwd: root,
  env: toolEnv({ API_URL: api, FLAG_BASE_URL: flags, EXPO_OFFLINE: '0' }),
  stdio: 'inherit',
}).on('exit', (code) => process.exit(code ?? 1));
