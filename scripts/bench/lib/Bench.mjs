import { chromium } from '@playwright/test';
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { setTimeout as sleep } from 'node:timers/promises';
import { findFreePort } from '../../../service/testing/free-port.mjs';
import { findBrowser } from '../../lib/browser.mjs';
import { pressDeliberately } from '../../lib/deliberate-presses.mjs';
import { root, run, toolEnv, webDir } from '../../lib/project.mjs';

export const PHONE_VIEWPORT = { width: 360, height: 740 };

const getLaunchOptions = async () => ({ executablePath: await findBrowser(), args: ['--no-sandbox'] });

/** Starts what one subject needs, and ends it all again. */
export class Bench {
  #scratch = mkdtempSync(join(tmpdir(), 'vellumtrove-bench-'));
  #closers = [];

  #createFolder = (name) => mkdtempSync(join(this.#scratch, `${name}-`));

  /** Builds one of `apps/` and gives its folder, which `startService` can serve. */
  async buildApp(name) {
    const folder = join(this.#scratch, name);
    const { code, output } = await run('expo', ['export', '--platform', 'web', '--output-dir', folder], {
      quiet: true,
      env: { ROUTES_ROOT: `./scripts/bench/apps/${name}` },
    });
    if (code !== 0) throw new Error(output);
    return folder;
  }

  /** The local service with the sample data. It serves the app's web build unless `app` names another folder. */
  async startService({ app = webDir, dataDir = this.#createFolder('data') } = {}) {
    const port = await findFreePort();
    const origin = `http://127.0.0.1:${port}`;
    const start = performance.now();
    const child = spawn('node', ['--import', 'tsx', 'service/main.ts'], {
      cwd: root,
      env: toolEnv({ PORT: String(port), WEB_DIR: app, DATA_DIR: dataDir }),
      stdio: ['ignore', 'ignore', 'inherit'],
    });
    const ended = once(child, 'exit');
    const stop = async () => {
      child.kill();
      await ended;
    };
    this.#closers.push(stop);
    while (!(await fetch(`${origin}/api/app-version/mobile`).catch(() => undefined))?.ok) {
      if (child.exitCode !== null) throw new Error('The local service did not start');
      await sleep(10);
    }

    /** Looks into the service's tables, to find the records to measure with. */
    function select(statement, ...values) {
      const database = new DatabaseSync(join(dataDir, 'service.db'), { readOnly: true });
      try {
        return database.prepare(statement).all(...values);
      } finally {
        database.close();
      }
    }
    return { origin, dataDir, startMs: performance.now() - start, select, stop };
  }

  /** For pages that must begin with nothing stored. */
  async launchBrowser() {
    const browser = await chromium.launch(await getLaunchOptions());
    this.#closers.push(() => browser.close());
    return browser;
  }

  /**
   * A page of a signed-in collector, not yet on any address. Its profile lies on disk, like a real one: Playwright's
   * ordinary contexts write to the app's database six times more slowly.
   */
  async signIn({ origin }, username = 'mina') {
    const context = await chromium.launchPersistentContext(this.#createFolder('profile'), {
      ...(await getLaunchOptions()),
      baseURL: origin,
      viewport: PHONE_VIEWPORT,
      locale: 'en-US',
    });
    this.#closers.push(() => context.close());
    await pressDeliberately(context);
    await context.request.post('/api/auth/sign-in/username', {
      data: { username, password: 'photocards' },
      headers: { Origin: origin },
      failOnStatusCode: true,
    });
    return context.pages()[0] ?? context.newPage();
  }

  async close() {
    for (const close of this.#closers.toReversed()) await close();
    rmSync(this.#scratch, { recursive: true, force: true });
  }
}
