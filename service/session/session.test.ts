import { generateKeyPair, SignJWT } from 'jose';
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpService } from '../testing/setUpService';
import type { TestClient } from '../testing/TestClient';

const service = setUpService();

const newAccount = {
  email: 'new@vellumtrove.test',
  password: 'photocards',
  name: 'Vellumtrove collector',
  username: 'collector-a_b-c9',
  displayUsername: 'Collector ABC',
  callbackURL: '/username-setup?newAccount=true',
};
const signUp = (changes: object) =>
  service.createClient().request('/api/auth/sign-up/email', { json: { ...newAccount, ...changes } });

test('nobody signed in is an answer, not a failure', async () => {
  const { status, text } = await service.createClient().request('/api/auth/get-session');
  assert.deepEqual([status, text], [200, 'null']);
});

test('an e-mail account takes its language from the form, and nothing that only the service may set', async () => {
  const client = service.createClient();
  const { status } = await client.request('/api/auth/sign-up/email', {
    headers: { 'accept-language': 'fr' },
    json: {
      ...newAccount,
      language: 'de',
      role: 'admin',
      image: 'https://example.test/x.png',
      createdAt: '2001-01-01',
    },
  });
  assert.equal(status, 200);
  const check = async () => {
    const user = await client.getUser();
    assert.deepEqual([user.username, user.role, user.image], ['collector-a_b-c9', 'user', null]);
    assert.ok(Date.now() - Date.parse(user.createdAt) < 60_000);
    return user.language;
  };
  assert.equal(await check(), 'de');

  const update = async (json: unknown) => (await client.request('/api/auth/update-user', { json })).status;
  assert.equal(await update({ language: 'pl', image: 'https://example.test/x.png', createdAt: '2001-01-01' }), 200);
  for (const refused of [{ role: 'admin' }, { username: null }, { name: null }, null]) {
    assert.equal(await update(refused), 400, JSON.stringify(refused));
  }
  assert.equal(await check(), 'pl');
});

test('sign-up refuses names, passwords and languages outside the rules', async () => {
  const refused = [
    { username: 'ab' },
    { username: 'a'.repeat(31) },
    { username: 'a b c' },
    { username: 'a.b.c' },
    { username: 'mina' },
    { password: '1234567' },
    { language: 'xx' },
    { username: undefined },
    { name: ' ' },
    { displayUsername: 'x'.repeat(51) },
  ];
  for (const change of refused) {
    const { status, body } = await signUp(change);
    assert.ok(status >= 400 && status < 500 && body.message, JSON.stringify(change));
  }
  const taken = await signUp({ email: 'mina@vellumtrove.test' });
  assert.deepEqual([taken.status, taken.body.code], [422, 'USER_ALREADY_EXISTS_USE_ANOTHER_EMAIL']);
});

test('a change that arrives again, since its answer was lost, is answered as the first time', async () => {
  const headers = { 'idempotency-key': 'one' };
  const latecomer = service.createClient();
  for (const client of [service.createClient(), latecomer]) {
    assert.equal((await client.request('/api/auth/sign-up/email', { headers, json: newAccount })).status, 200);
  }
  assert.equal((await latecomer.getUser()).email, newAccount.email);
  for (let time = 0; time < 2; time += 1) {
    assert.equal((await latecomer.request('/api/auth/delete-user', { headers, json: {} })).status, 200);
  }
});

/** The status with which a reset mail that leads there is answered. */
const askForReset = async (redirectTo: string) => {
  const json = { email: 'mina@vellumtrove.test', redirectTo };
  return (await service.createClient().request('/api/auth/request-password-reset', { json })).status;
};

test('return addresses lead to the app or to this origin only', async () => {
  for (const address of ['/reset-password', 'vellumtrove:///reset-password', `${service.origin}/reset-password`]) {
    assert.equal(await askForReset(address), 200, address);
  }
  for (const address of [
    'https://example.test',
    '//example.test',
    '/\\example.test',
    '/%5Cexample.test',
    '/.//example.test',
    '/a/..//example.test',
    'vellumtrove2://x',
    'exp://x',
    'javascript:alert(1)',
  ]) {
    assert.equal(await askForReset(address), 403, address);
  }
});

test('the link of a reset mail leads to no other host either', async () => {
  const address = '/api/auth/reset-password/x?callbackURL=';
  const client = service.createClient();
  assert.equal((await client.request(`${address}/.//example.test`)).status, 403);
  assert.match((await client.request(`${address}/login`)).headers.get('location') ?? '', /\/login\?error=/);
});

test('what the session library offers beyond the needs of the app is not there', async () => {
  const mina = await service.signIn('mina');
  assert.equal((await mina.request('/api/auth/list-accounts')).status, 404);
  assert.equal((await mina.request('/api/auth/verify-password', { json: { password: 'photocards' } })).status, 404);
});

test('a reset link from the outbox leads into the app and sets a new password of at least 8 characters', async () => {
  const client = service.createClient();
  await client.request('/api/auth/request-password-reset', {
    json: { email: 'jun@vellumtrove.test', redirectTo: 'vellumtrove:///reset-password' },
  });
  const [mail] = (await client.request('/dev/outbox')).body;
  const link = await client.request(mail.url);
  assert.equal(link.headers.get('location'), `vellumtrove:///reset-password?token=${mail.token}`);
  assert.equal(mail.webUrl, `${service.origin}/reset-password?token=${mail.token}`);

  const reset = (newPassword: string) =>
    client.request('/api/auth/reset-password', { json: { newPassword, token: mail.token } });
  const thief = await service.signIn('jun');
  assert.equal((await reset('1234567')).status, 400);
  assert.equal((await reset('sleeves-first')).status, 200);
  assert.equal((await reset('once-is-enough')).status, 400);
  assert.equal(await thief.getUser(), undefined);
  assert.equal((await client.signIn('jun')).status, 401);
  assert.equal((await client.signIn('jun', 'sleeves-first')).status, 200);
});

/** Chooses an account on the provider's page and follows its answer back to the session service. */
const chooseAccount = async (client: TestClient, page: string, email: string) => {
  const chosen = await client.request(`${page}&email=${email}`);
  const headers = { 'accept-language': 'xx, pt-BR;q=0.9, en;q=0.5' };
  const location = chosen.headers.get('location');
  const field = (name: string) => new RegExp(`name="${name}" value="([^"]+)"`).exec(chosen.text)?.[1] ?? '';
  const posted =
    location ??
    (
      await client.request(/action="([^"]+)"/.exec(chosen.text)?.[1] ?? '', {
        form: { code: field('code'), state: field('state') },
      })
    ).headers.get('location');
  return client.request(posted ?? '', { headers });
};

/** Walks from the app's button over the provider's page and back. */
const signInWith = async (provider: string, email: string) => {
  const client = service.createClient();
  const start = await client.request('/api/auth/sign-in/social', {
    json: { provider, callbackURL: '/', newUserCallbackURL: '/username-setup?newAccount=true' },
  });
  const page = await client.request(start.body.url);
  assert.match(page.text, /Existing account[\s\S]*mina@vellumtrove.test[\s\S]*New account/);
  const back = await chooseAccount(client, start.body.url, email);
  return { landed: back.headers.get('location'), user: await client.getUser() };
};

test("the providers' page leads back to the session service only", async () => {
  const client = service.createClient();
  for (const address of ['https://example.test/api/auth/', 'javascript:alert(1)', `${service.origin}.example.test/`]) {
    const query = new URLSearchParams({ redirect_uri: address, email: 'mina@vellumtrove.test' });
    const { status } = await client.request(`/provider/apple/authorize?response_mode=form_post&${query.toString()}`);
    assert.equal(status, 400, address);
  }
});

for (const provider of ['google', 'apple']) {
  test(`${provider} signs in a known collector and registers a new one in the browser's language`, async () => {
    const known = await signInWith(provider, 'mina@vellumtrove.test');
    assert.deepEqual([known.landed, known.user.username], ['/', 'mina']);
    const fresh = await signInWith(provider, 'fresh@provider.test');
    assert.deepEqual([fresh.landed, fresh.user.language], ['/username-setup?newAccount=true', 'pt']);
    assert.match(fresh.user.username, /^collector-[a-z0-9]{12}$/);
  });

  test(`${provider} hands the session to the phone, whose browser tab does the signing in`, async () => {
    const [app, tab] = [service.createClient(), service.createClient()];
    const { body } = await app.request('/api/auth/sign-in/social', {
      json: { provider, callbackURL: 'vellumtrove:///' },
    });
    const passage = (address: string) =>
      tab.request(`/api/auth/expo-authorization-proxy?authorizationURL=${encodeURIComponent(address)}`);
    assert.equal((await passage('https://example.test/provider/?state=x')).status, 400);

    const page = (await passage(body.url)).headers.get('location');
    const back = await chooseAccount(tab, page ?? '', 'mina@vellumtrove.test');
    const landed = new URL(back.headers.get('location') ?? '');
    assert.equal(landed.protocol, 'vellumtrove:');
    assert.match(landed.searchParams.get('cookie') ?? '', /session_token=/);
  });

  test(`a token in the name of ${provider} that somebody else has signed signs nobody in`, async () => {
    const token = await new SignJWT({ email: 'mina@vellumtrove.test', email_verified: true })
      .setProtectedHeader({ alg: 'ES256', kid: 'local' })
      .setIssuer(`${service.origin}/provider/${provider}`)
      .setAudience(`local-${provider}`)
      .setSubject('forger')
      .setIssuedAt()
      .setExpirationTime('1h')
      .sign((await generateKeyPair('ES256')).privateKey);
    const json = { provider, idToken: { token } };
    assert.equal((await service.createClient().request('/api/auth/sign-in/social', { json })).status, 401);
  });
}

test('a collector ends other sessions, changes the password and deletes the account', async () => {
  const [phone, laptop] = [service.createClient(), service.createClient()];
  await phone.signIn('JUN');
  await laptop.signIn('jun');
  const sessions = await phone.request('/api/auth/list-sessions');
  assert.equal(sessions.body.length, 2);
  await phone.request('/api/auth/revoke-other-sessions', { json: {} });
  assert.equal(await laptop.getUser(), undefined);

  const change = (newPassword: string) =>
    phone.request('/api/auth/change-password', { json: { currentPassword: 'photocards', newPassword } });
  assert.equal((await change('short')).status, 400);
  assert.equal((await change('long-enough')).status, 200);

  assert.equal((await phone.request('/api/auth/delete-user', { json: {} })).status, 200);
  assert.equal(await phone.getUser(), undefined);
  assert.equal((await phone.signIn('jun', 'long-enough')).status, 401);
});

test('the chat socket opens once with a one-time token and refuses everything else', async () => {
  const client = service.createClient();
  await client.signIn('mina');
  const { body } = await client.request('/api/auth/one-time-token/generate');
  // The first words of the socket protocol, since a connection is all that is wanted.
  const connect = (token: string) =>
    new Promise<string>((resolve) => {
      const socket = new WebSocket(`${service.origin.replace('http', 'ws')}/socket.io/?EIO=4&transport=websocket`);
      socket.addEventListener('message', ({ data }) => {
        const text = String(data);
        if (text.startsWith('0')) return socket.send(`40/chat,${JSON.stringify({ token })}`);
        socket.close();
        resolve(text.startsWith('40/chat,') ? 'connected' : text);
      });
    });
  const refusal = '44/chat,{"message":"UNAUTHORIZED"}';
  assert.equal(await connect(body.token), 'connected');
  assert.equal(await connect(body.token), refusal);
  assert.equal(await connect('made-up'), refusal);
});
