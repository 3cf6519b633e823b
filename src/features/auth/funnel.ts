/*
 * Reports the steps of signing in to analytics: view, choice of method, success and failure. The
 * exported trackers share one sender, which gives each event the same base fields, and a failure
 * adds a reason derived from the error.
 */
import { trackCustomEvent } from '@/core/analytics/track';
import { isLikelyNetworkError } from '@/core/errors/connectivity';
import { getAuthErrorDetails } from './errorDetails';

export type SocialProvider = 'apple' | 'google';
/** "email" stands for every sign-in with a password, by address or by username. */
export type AuthMethod = SocialProvider | 'email';
export type AuthEntryPoint = 'existing_member' | 'new_account';

/** Through which door somebody signs in, and how. */
interface AuthFunnelContext {
  entryPoint: AuthEntryPoint;
  provider: AuthMethod;
}

type AuthFailureReason = 'network' | 'rate_limited' | 'invalid_credentials' | 'provider_error' | 'unknown';

const AUTH_FUNNEL_EVENT_NAMES = {
  entryView: 'auth_entry_view',
  methodSelected: 'auth_method_selected',
  success: 'auth_success',
  failure: 'auth_failure',
} as const;

type AuthFunnelEventKind = keyof typeof AUTH_FUNNEL_EVENT_NAMES;

/**
 * The order matters: a lost connection is recognised before any status is read. What no status
 * explains is put down to the provider, unless a password was used: a 500 gives "provider_error"
 * for Apple and "unknown" for e-mail.
 */
export function classifyAuthFailure(error: unknown, provider: AuthMethod): AuthFailureReason {
  if (isLikelyNetworkError(error)) return 'network';
  const { status } = getAuthErrorDetails(error);
  if (status === 429) return 'rate_limited';
  if (status === 400 || status === 401) return 'invalid_credentials';
  return provider === 'email' ? 'unknown' : 'provider_error';
}

/**
 * The method is derived from the provider, so the two can't disagree: "google" is sent with
 * "social". Details come last and would replace a base field of the same name.
 */
function trackStep(kind: AuthFunnelEventKind, { entryPoint, provider }: AuthFunnelContext, details?: object): void {
  const method = provider === 'email' ? 'credentials' : 'social';
  trackCustomEvent(AUTH_FUNNEL_EVENT_NAMES[kind], { entry_point: entryPoint, method, provider, ...details });
}

/** A sign-in screen was shown: one view for each way that it offers. */
export function trackAuthEntryViews(entryPoint: AuthEntryPoint): void {
  // One screen shown sends three events.
  for (const provider of ['apple', 'google', 'email'] as const) trackStep('entryView', { entryPoint, provider });
}

export const trackAuthMethodSelected = (context: AuthFunnelContext): void => trackStep('methodSelected', context);

export const trackAuthSuccess = (context: AuthFunnelContext): void => trackStep('success', context);

export const trackAuthFailure = (context: AuthFunnelContext, error: unknown): void =>
  trackStep('failure', context, { failure_reason: classifyAuthFailure(error, context.provider) });
