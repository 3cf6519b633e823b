// npm start: everything from a fresh clone to the running app. npm run dev: the same with fast refresh.
import { spawn } from 'node:child_process';
import { ensureInstalled, ensureScanIndex, ensureWebBuild, root, toolEnv, webDir } from './lib/project.mjs';

const development = process.argv.includes('--dev');
const port = process.env.PORT ?? '8080';
const service = `http://127.0.0.1:${port}`;
const devPort = String(Number(port) + 1);
const address = development ? `http://127.0.0.1:${devPort}` : service;

const children = [];
const stopAll = (code) => {
  for (const child of children) child.kill();
  process.exit(code);
};
function launch(command, args, env) {
  const child = spawn(command, args, { cwd: root, env: toolEnv(env), stdio: 'inherit' });
  child.on('exit', (code) => stopAll(code ?? 0));
  children.push(child);
}

async function waitFor(url) {
  for (;;) {
    const answer = await fetch(url).catch(() => undefined);
    if (answer?.ok) return;
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
}

process.on('SIGINT', () => stopAll(0));
process.on('SIGTERM', () => stopAll(0));

try {
  await ensureInstalled();
  if (development) {
    void ensureScanIndex();
    launch('tsx', ['watch', '--clear-screen=false', 'service/main.ts'], { PORT: port, WEB_ORIGINS: address });
    launch('expo', ['start', '--web', '--localhost', '--port', devPort], {
      API_URL: `${service}/api`,
      FLAG_BASE_URL: `${service}/flags`,
      LOCAL_DEVELOPMENT: 'true',
      BROWSER: 'none',
    });
  } else {
    await Promise.all([ensureWebBuild(), ensureScanIndex()]);
    launch('node', ['--import', 'tsx', 'service/main.ts'], { PORT: port, WEB_DIR: webDir });
  }
  await waitFor(`${service}/api/app-version/mobile`);
  console.log(`
  Vellumtrove runs at ${address}

  Sign in as   mina   a collector with thousands of cards
               jun    a collector who has just begun
               sora   a moderator
  Password     photocards
`);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  stopAll(1);
}
