type Options = {
  method?: string;
  headers?: Record<string, string>;
  json?: unknown;
  form?: Record<string, string>;
  parts?: FormData;
};

/** Answers of the service are looked at freely in tests. */
// oxlint-disable-next-line typescript/no-explicit-any
type Answer = { status: number; headers: Headers; text: string; body: any };

/** Calls the service as a page of its own origin would: with cookies, and without following redirects. */
export class TestClient {
  private readonly cookies = new Map<string, string>();

  constructor(private readonly origin: string) {}

  get cookie(): string {
    return [...this.cookies].map((pair) => pair.join('=')).join('; ');
  }

  async request(path: string, { method, headers = {}, json, form, parts }: Options = {}): Promise<Answer> {
    const response = await fetch(new URL(path, this.origin), {
      method: method ?? (json !== undefined || form || parts ? 'POST' : 'GET'),
      redirect: 'manual',
      headers: {
        origin: this.origin,
        cookie: this.cookie,
        ...(json !== undefined && { 'content-type': 'application/json' }),
        ...headers,
      },
      body: form ? new URLSearchParams(form) : json === undefined ? parts : JSON.stringify(json),
    });
    for (const cookie of response.headers.getSetCookie()) this.keep(cookie);
    const text = await response.text();
    const isJson = response.headers.get('content-type')?.includes('json');
    return { status: response.status, headers: response.headers, text, body: isJson && text ? JSON.parse(text) : text };
  }

  /** Signs in as one of the sample collectors. */
  async signIn(username: string, password = 'photocards'): Promise<Answer> {
    return this.request('/api/auth/sign-in/username', { json: { username, password } });
  }

  async getUser() {
    const { body } = await this.request('/api/auth/get-session');
    return body?.user;
  }

  private keep(cookie: string): void {
    const [, name = '', value = '', rest = ''] = /^([^=]+)=([^;]*)(.*)$/s.exec(cookie) ?? [];
    if (/max-age=0/i.test(rest)) this.cookies.delete(name);
    else this.cookies.set(name, value);
  }
}
