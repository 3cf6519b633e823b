import type { GenericOAuthConfig } from 'better-auth/plugins/generic-oauth';

export type ProviderId = 'google' | 'apple';

/** How the session service talks to the sign-in page that stands in for Google or Apple. */
export function localProvider(providerId: ProviderId, origin: string): GenericOAuthConfig {
  return {
    providerId,
    clientId: `local-${providerId}`,
    clientSecret: 'local',
    discoveryUrl: `${origin}/provider/${providerId}/.well-known/openid-configuration`,
    scopes: ['openid', 'email', 'profile'],
    requireIdTokenVerification: true,
    // Apple answers with a form, which a browser posts without the cookies of this site.
    ...(providerId === 'apple' ? { responseMode: 'form_post' } : {}),
  };
}
