import { spawn, type ChildProcess } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { RequestRule } from '../service/dev/RequestRules';
import { findFreePort } from '../service/testing/free-port.mjs';

type ResetMail = { to: string; token: string; url: string; webUrl: string };

async function launch(origin: string, dataDir: string): Promise<ChildProcess> {
  const child = spawn('node', ['--import', 'tsx', 'service/main.ts'], {
    cwd: join(__dirname, '..'),
    env: { ...process.env, PORT: new URL(origin).port, DATA_DIR: dataDir },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  const deadline = Date.now() + 30_000;
  while (!(await fetch(`${origin}/api/app-version/mobile`).catch(() => undefined))?.ok) {
    if (child.exitCode !== null || Date.now() > deadline) throw new Error('The local service did not start');
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  return child;
}

async function end(child: ChildProcess): Promise<void> {
  const ended = new Promise((resolve) => child.once('exit', resolve));
  child.kill();
  await ended;
}

/** A local service of the tests' own, which serves the production web build on the same origin. */
export class TestService {
  private constructor(
    readonly origin: string,
    private process: ChildProcess,
    private readonly dataDir: string,
  ) {}

  static async start(): Promise<TestService> {
    const origin = `http://127.0.0.1:${await findFreePort()}`;
    const dataDir = await mkdtemp(join(tmpdir(), 'vellumtrove-e2e-'));
    return new TestService(origin, await launch(origin, dataDir), dataDir);
  }

  get databaseFile(): string {
    return join(this.dataDir, 'service.db');
  }

  async stop(): Promise<void> {
    await end(this.process);
    await rm(this.dataDir, { recursive: true, force: true });
  }

  /** Comes back at the same address with the same data. */
  async restart(): Promise<void> {
    await end(this.process);
    this.process = await launch(this.origin, this.dataDir);
  }

  /** Brings back the seeded state: accounts, data, empty outbox, no rules. */
  reset = () => this.send('POST', '/dev/reset');

  /** Delays, fails or rate-limits the requests that match, for example `{ path: '/api/artists', status: 500 }`. */
  rule = (rule: RequestRule) => this.send('POST', '/dev/rules', rule);

  clearRules = () => this.send('DELETE', '/dev/rules');

  /** Versions of the app below this one must update; null lets every version in. */
  requireVersion = (minimalVersion: string | null) => this.send('PUT', '/dev/app-version', { minimalVersion });

  cutSockets = () => this.send('DELETE', '/dev/sockets');

  /** Answers or closes a feedback ticket as the staff. */
  answerTicket = (ticketId: string, answer: { content: string } | { status: 'closed' }) =>
    this.send('POST', `/dev/tickets/${ticketId}`, answer);

  /** The mails that the service would have sent, newest last. */
  outbox = () => this.send('GET', '/dev/outbox') as Promise<ResetMail[]>;

  private async send(method: string, path: string, body?: unknown): Promise<unknown> {
    const answer = await fetch(this.origin + path, {
      method,
      headers: { 'Content-Type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    if (!answer.ok) throw new Error(`${method} ${path}: ${answer.status} ${await answer.text()}`);
    return answer.status === 204 ? undefined : answer.json();
  }
}
