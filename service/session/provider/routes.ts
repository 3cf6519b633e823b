import { Hono, type Context } from 'hono';
import { SignJWT, exportJWK, generateKeyPair } from 'jose';
import { createHash, randomUUID } from 'node:crypto';
import { ServiceError } from '../../http/ServiceError';
import type { ProviderId } from './client';
import { signInPage, submitPage, type ExistingAccount } from './pages';

const keyId = 'local';

type Request = Partial<Record<string, string>>;

/** A small OpenID provider that plays Google and Apple, with a page where one chooses an account. */
export function providerRoutes(
  origin: string,
  hosts: readonly string[],
  existingAccounts: (provider: ProviderId) => ExistingAccount[],
): Hono {
  const keys = generateKeyPair('ES256');
  const issued = new Map<string, { email: string; request: Request }>();

  const createIdToken = async (provider: ProviderId, email: string, nonce?: string) =>
    new SignJWT({ email, email_verified: true, name: email.split('@')[0], ...(nonce && { nonce }) })
      .setProtectedHeader({ alg: 'ES256', kid: keyId })
      .setIssuer(`${origin}/provider/${provider}`)
      .setAudience(`local-${provider}`)
      .setSubject(createHash('sha256').update(`${provider}:${email}`).digest('hex').slice(0, 21))
      .setIssuedAt()
      .setExpirationTime('1h')
      .sign((await keys).privateKey);

  const app = new Hono();

  app.get('/:provider/.well-known/openid-configuration', (c) => {
    const issuer = `${origin}/provider/${readProvider(c)}`;
    return c.json({
      issuer,
      authorization_endpoint: `${issuer}/authorize`,
      token_endpoint: `${issuer}/token`,
      jwks_uri: `${issuer}/keys`,
      id_token_signing_alg_values_supported: ['ES256'],
      response_types_supported: ['code'],
      subject_types_supported: ['public'],
    });
  });

  app.get('/:provider/keys', async (c) => {
    const key = await exportJWK((await keys).publicKey);
    return c.json({ keys: [{ ...key, kid: keyId, alg: 'ES256', use: 'sig' }] });
  });

  app.get('/:provider/authorize', (c) => {
    const provider = readProvider(c);
    const { email, ...request } = c.req.query();
    const returnAddress = request.redirect_uri ?? '';
    if (!hosts.some((host) => returnAddress.startsWith(`http://${host}/api/auth/`))) {
      throw new ServiceError(400, 'Sign-in starts in the app and leads back to its session service only');
    }
    if (!email) return c.html(signInPage(provider, request, existingAccounts(provider)));

    const code = randomUUID();
    issued.set(code, { email: email.trim().toLowerCase(), request });
    const answer = { code, state: request.state ?? '' };
    if (request.response_mode === 'form_post') return c.html(submitPage(returnAddress, answer));
    return c.redirect(`${returnAddress}?${new URLSearchParams(answer).toString()}`);
  });

  app.post('/:provider/token', async (c) => {
    const form = new URLSearchParams(await c.req.text());
    const sign = issued.get(form.get('code') ?? '');
    issued.delete(form.get('code') ?? '');
    const challenge = createHash('sha256')
      .update(form.get('code_verifier') ?? '')
      .digest('base64url');
    if (!sign || challenge !== sign.request.code_challenge) return c.json({ error: 'invalid_grant' }, 400);
    return c.json({
      access_token: randomUUID(),
      token_type: 'Bearer',
      expires_in: 3600,
      id_token: await createIdToken(readProvider(c), sign.email, sign.request.nonce),
    });
  });

  return app;
}

function readProvider(c: Context): ProviderId {
  return c.req.param('provider') === 'apple' ? 'apple' : 'google';
}
