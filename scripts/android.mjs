// npm run android: builds the app, installs it on a connected phone or emulator and starts it there.
import { ensureInstalled, run } from './lib/project.mjs';

const port = process.env.PORT ?? '8080';
const service = `http://127.0.0.1:${port}`;

await ensureInstalled();
if (!process.env.API_URL) {
  // The phone reaches this machine's local service under its own loopback address.
  await run('adb', ['reverse', `tcp:${port}`, `tcp:${port}`]).catch(() => {
    throw new Error('adb was not found: install the Android SDK and put its platform-tools on the PATH.');
  });
}
const { code } = await run('expo', ['run:android'], {
  env: { API_URL: `${service}/api`, FLAG_BASE_URL: `${service}/flags`, ...process.env, EXPO_OFFLINE: '' },
});
process.exit(code);
