import { runInThisContext } from 'node:vm';
import type * as SocketClient from 'socket.io-client';

/** Where a development build looks for the service: the emulator's name for the machine that it runs on. */
const SERVICE_AS_SEEN_BY_PHONE = 'http://10.0.2.2:8080';

type SentRequest = { path: string; credentials: string; cookie: string | undefined };
type StateListener = (state: object) => void;

const listeners = new Set<StateListener>();
const getState = () => {
  const { isConnected } = network;
  return { type: isConnected ? 'WIFI' : 'NONE', isConnected, isInternetReachable: isConnected };
};

/** The phone's connection. */
export const network = {
  /** Where the service that the app talks to really answers. */
  serviceOrigin: '',
  isConnected: true,
  /** What the app has sent, oldest first. */
  requests: [] as SentRequest[],
  /** How many of them still wait for their answer. */
  pending: 0,
  /** What the service has answered with an error, as "404 GET /api/…". */
  failures: [] as string[],

  setConnected(isConnected: boolean) {
    network.isConnected = isConnected;
    for (const listener of listeners) listener(getState());
  },
};

const resolve = (address: string) => address.replace(SERVICE_AS_SEEN_BY_PHONE, network.serviceOrigin);

// The global one is Expo's by now: it hands the app's requests to the classes below.
const engineFetch = runInThisContext('fetch') as typeof fetch;

class NativeResponse extends globalThis.expo.SharedObject {
  answer = { status: -1, headers: [] as [string, string][], body: new ArrayBuffer(0) };

  get status() {
    return this.answer.status;
  }
  get _rawHeaders() {
    return this.answer.headers;
  }
  async text() {
    return Buffer.from(this.answer.body).toString();
  }
  async arrayBuffer() {
    return this.answer.body;
  }
}

type RequestOptions = { method: string; credentials: string; headers: [string, string][] };

class NativeRequest extends globalThis.expo.SharedObject {
  private readonly controller = new AbortController();

  constructor(private readonly response: NativeResponse) {
    super();
  }

  async start(address: string, { method, credentials, headers }: RequestOptions, body: Uint8Array<ArrayBuffer> | null) {
    const cookie = headers.find(([name]) => name.toLowerCase() === 'cookie')?.[1];
    const path = new URL(address).pathname;
    network.requests.push({ path, credentials, cookie });
    if (!network.isConnected) throw new Error('Failed to connect to /10.0.2.2:8080');

    network.pending++;
    try {
      const answer = await engineFetch(resolve(address), { method, headers, body, signal: this.controller.signal });
      this.response.answer = { status: answer.status, headers: [...answer.headers], body: await answer.arrayBuffer() };
      if (answer.status >= 400) network.failures.push(`${answer.status} ${method} ${path}`);
    } finally {
      network.pending--;
    }
  }

  cancel() {
    this.controller.abort();
  }
}

/** The chat's client brings its own transports, which only need to be told where the service really is. */
export function createSocketClient() {
  const { io } = jest.requireActual<typeof SocketClient>('socket.io-client');
  return { io: (address: string, options: object) => io(resolve(address), options) };
}

export const networkModules = {
  ExpoFetchModule: { NativeRequest, NativeResponse },
  ExpoNetwork: {
    getNetworkStateAsync: async () => getState(),
    addListener(_event: string, listener: StateListener) {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
  },
};

/**
 * Follows an address as the phone's browser does, until it leads into the app: gives that link. On Google's page it picks
 * somebody who is new here.
 */
export async function browse(address: string): Promise<string> {
  const cookies = new Map<string, string>();
  let next = resolve(address);
  while (next.startsWith('http')) {
    const url = new URL(next);
    if (url.pathname.endsWith('/authorize')) url.searchParams.set('email', 'new-collector@google.test');
    const headers = { cookie: [...cookies.values()].join('; ') };
    const answer = await engineFetch(url.href, { headers, redirect: 'manual' });
    for (const cookie of answer.headers.getSetCookie()) cookies.set(cookie.split('=', 1)[0]!, cookie.split(';', 1)[0]!);
    const location = answer.headers.get('location');
    if (!location) throw new Error(`${answer.status} ${next}: ${await answer.text()}`);
    next = location;
  }
  return next;
}
