// oxlint-disable unicorn/require-post-message-target-origin -- a worker has no target origin

/** What expo-sqlite tells its worker. A request has an `id` and gets an answer; the others set the worker up. */
type Message = { id?: number };

const BrowserWorker = globalThis.Worker;

/** Expo revokes a worker's blob address as soon as the worker is made. */
const keepAddress = async (address: string) =>
  address.startsWith('blob:') ? URL.createObjectURL(await (await fetch(address)).blob()) : address;

/** When its script can't be fetched, it refuses the requests that wait, and the next one makes it try again. */
class RestartingWorker extends EventTarget {
  private readonly address: Promise<string>;
  private readonly setup: Message[] = [];
  private waitingIds: number[] = [];
  private isLoaded = false;
  private running: Promise<Worker> | undefined;

  constructor(address: string | URL) {
    super();
    this.address = keepAddress(String(address));
  }

  postMessage(message: Message): void {
    this.running ??= this.start([...this.setup]);
    if (message.id === undefined) this.setup.push(message);
    else if (!this.isLoaded) this.waitingIds.push(message.id);
    void this.running.then((worker) => worker.postMessage(message));
  }

  private async start(setup: Message[]): Promise<Worker> {
    const worker = new BrowserWorker(await this.address);
    worker.addEventListener('message', ({ data }) => {
      this.isLoaded = true;
      this.answer(data);
    });
    worker.addEventListener('error', (event) => {
      if (this.isLoaded) return;
      event.preventDefault();
      worker.terminate();
      this.running = undefined;
      for (const id of this.waitingIds.splice(0)) this.answer({ id, error: 'The database engine could not be loaded' });
    });
    for (const message of setup) worker.postMessage(message);
    return worker;
  }

  private answer(data: unknown): void {
    this.dispatchEvent(new MessageEvent('message', { data }));
  }
}

/**
 * expo-sqlite makes its one worker in the turn after its import, and never notices that the connection dropped while
 * the script was on its way: there would be no database until the next reload. So it is handed one that starts again.
 */
export async function importSqlite() {
  const sqlite = await import('expo-sqlite');
  Object.assign(globalThis, { Worker: RestartingWorker });
  await new Promise((resolve) => setTimeout(resolve));
  Object.assign(globalThis, { Worker: BrowserWorker });
  return sqlite;
}
