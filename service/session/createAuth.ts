import { betterAuth } from 'better-auth';
import { APIError, createAuthMiddleware, getSessionFromCtx, isAPIError } from 'better-auth/api';
import { genericOAuth } from 'better-auth/plugins/generic-oauth';
import { oneTimeToken } from 'better-auth/plugins/one-time-token';
import { username } from 'better-auth/plugins/username';
import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { z } from 'zod';
import type { Outbox } from '../dev/Outbox';
import type { Avatars } from '../rest/uploads/avatars';
import { checkAccountFields } from './accountFields';
import { APP_LANGUAGES, acceptedLanguage } from './languages';
import { createNeutralIdentity } from './neutralIdentity';
import { localProvider } from './provider/client';
import { phoneSignIn } from './provider/phone';
import { checkReturnAddresses } from './returnAddresses';

type Options = {
  connection: DatabaseSync;
  origin: string;
  /** Hosts, with port, under which this service is reached. */
  hosts: string[];
  trustedOrigins: string[];
  outbox: Outbox;
  /** Signs the session cookies. */
  secret: string;
  /** Deletes the account with its sessions, and all that hangs on it. */
  deleteAccount: (userId: string) => Promise<void>;
  avatars: Avatars;
};

/** What the session library offers and the app never asks for. */
const disabledPaths = [
  '/account-info',
  '/change-email',
  '/delete-user/callback',
  '/get-access-token',
  '/link-social',
  '/list-accounts',
  '/ok',
  '/one-time-token/verify',
  '/refresh-token',
  '/send-verification-email',
  '/unlink-account',
  '/update-session',
  '/verify-email',
  '/verify-password',
];

/** Refusals reach the client as answers; only the service's own faults belong in the log. */
function reportFault(error: unknown): void {
  if (!isAPIError(error)) console.error(error);
}

const checkRequest = (avatars: Avatars) =>
  createAuthMiddleware(async (context) => {
    const { path, query, body } = context;
    checkReturnAddresses({ ...query, ...body });
    checkAccountFields(path, body);
    if (path !== '/update-user' || !body.imageKey) return;

    // Without a session the request is refused a step later.
    const session = await getSessionFromCtx(context);
    if (session && !avatars.mayAdopt(session.user, body.imageKey)) {
      throw new APIError('FORBIDDEN', { message: 'This picture is not among your uploads', code: 'UNKNOWN_UPLOAD' });
    }
    body.image = body.imageKey;
  });

/** The session service: everything under `/api/auth`. Its tables stand in the schema beside all others. */
export function createAuth({
  connection,
  origin,
  hosts,
  trustedOrigins,
  outbox,
  secret,
  deleteAccount,
  avatars,
}: Options) {
  return betterAuth({
    baseURL: { allowedHosts: hosts, protocol: 'http', fallback: origin },
    basePath: '/api/auth',
    disabledPaths,
    secret,
    database: connection,
    trustedOrigins,
    telemetry: { enabled: false },
    rateLimit: { enabled: false },
    logger: { disabled: true },
    // Where Google and Apple lead back when they sign nobody in.
    onAPIError: { onError: reportFault, errorURL: '/login' },
    advanced: { useSecureCookies: false, database: { generateId: () => randomUUID() } },
    // The app deletes an account and lists sessions without asking for the password again.
    session: { freshAge: 0 },
    emailAndPassword: {
      enabled: true,
      minPasswordLength: 8,
      // Whoever resets it may do so because somebody else is signed in.
      revokeSessionsOnPasswordReset: true,
      sendResetPassword: async ({ user, url, token }) => outbox.addResetLink({ to: user.email, url, token }),
    },
    user: {
      additionalFields: {
        language: {
          type: 'string',
          required: false,
          defaultValue: 'en',
          validator: { input: z.enum(APP_LANGUAGES) },
        },
        role: { type: 'string', required: false, defaultValue: 'user', input: false },
      },
      // The library's own deletion, which follows, finds nothing left.
      deleteUser: { enabled: true, beforeDelete: ({ id }) => deleteAccount(id) },
    },
    account: { accountLinking: { trustedProviders: ['google', 'apple'] } },
    hooks: { before: checkRequest(avatars) },
    databaseHooks: {
      user: {
        create: {
          before: async (user, context) => {
            // The sign-up form brings a neutral identity and the app's language; Google and Apple bring neither.
            if (context?.path === '/sign-up/email') return;
            const language = acceptedLanguage(context?.headers?.get('accept-language'));
            return { data: { ...user, ...createNeutralIdentity(), language } };
          },
        },
        update: {
          // Only now: an update that is refused for another field leaves the upload unused.
          after: async ({ id, image }, context) => {
            if (image && image === context?.body?.imageKey) await avatars.adopt(id, image);
          },
        },
      },
    },
    plugins: [
      username({
        minUsernameLength: 3,
        maxUsernameLength: 30,
        usernameValidator: (name) => /^[A-Za-z0-9_-]+$/.test(name),
      }),
      oneTimeToken({ disableSetSessionCookie: true }),
      phoneSignIn(origin),
      genericOAuth({ config: [localProvider('google', origin), localProvider('apple', origin)] }),
    ],
  });
}

export type Auth = ReturnType<typeof createAuth>;
