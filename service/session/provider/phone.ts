import { expo } from '@better-auth/expo';
import { APIError, createAuthEndpoint } from 'better-auth/api';
import { z } from 'zod';

const query = z.object({ authorizationURL: z.url(), oauthState: z.string().optional() });

/**
 * What the session service needs for phones. Their browser tab passes here on its way to Google or Apple and takes along
 * the cookie by which it is known when it comes back; the library's own passage leads to providers elsewhere only.
 */
export const phoneSignIn = (origin: string) => ({
  ...expo(),
  endpoints: {
    openLocalProvider: createAuthEndpoint('/expo-authorization-proxy', { method: 'GET', query }, async (request) => {
      const { context } = request;
      const url = new URL(request.query.authorizationURL);
      const state = url.searchParams.get('state');
      if (url.origin !== origin || !url.pathname.startsWith('/provider/') || !state) {
        throw new APIError('BAD_REQUEST', { message: 'Invalid authorizationURL' });
      }
      const cookie = context.createAuthCookie('state', { maxAge: 300 });
      await request.setSignedCookie(cookie.name, state, context.secret, cookie.attributes);
      return request.redirect(url.href);
    }),
  },
});
