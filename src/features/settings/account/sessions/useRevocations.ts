/*
 * Offers three ways of ending sessions, all built on revoke. It refuses a target that is already
 * in flight, waits for the answer and alerts on failure; only when it returns true do the callers
 * track the event and, for one session or the others, edit the cached list and show a toast. The
 * running targets are held per use of the hook, so two components using it do not guard each
 * other.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { trackCustomEvent } from '@/core/analytics/track';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { authClient } from '@/core/session/authClient';
import { endSession } from '@/core/session/endSession';
import { useToast } from '@/ui/toast/useToast';
import { sessionsQueryOptions } from './queries';

type Request = () => Promise<{ error: unknown }>;

/**
 * Folds both kinds of failure, an answer with an error and a rejected promise, into false. That
 * way revoke gets past its await and frees the target in either case.
 */
const succeeds = (request: Request) =>
  request().then(
    ({ error }) => !error,
    () => false,
  );

/** Ends one session, the others, or all. None of them asks first, and a double tap counts once. */
export function useRevocations(currentId: string | undefined) {
  const { t } = useAppTranslation();
  const toast = useToast();
  const queryClient = useQueryClient();
  // A session's id, "others" or "all".
  const [taken] = useState(() => new Set<string>());

  const revoke = async (target: string, request: Request): Promise<boolean> => {
    // A running 'all' shuts out every later request, but a single session blocks only itself:
    // while one id is taken, another id, 'others' and 'all' can still start. Check and add both
    // come before the await, so a quick second tap already finds the target taken.
    if (taken.has(target) || taken.has('all')) return false;
    taken.add(target);
    const isRevoked = await succeeds(request);
    taken.delete(target);
    if (!isRevoked) toast.alert({ title: t('error'), message: t('settings.session.revokeError'), preset: 'error' });
    return isRevoked;
  };

  const keepOnly = (stays: (session: { id: string }) => boolean) => {
    // A list that is still on its way would bring them back.
    void queryClient.cancelQueries({ queryKey: sessionsQueryOptions.queryKey });
    queryClient.setQueryData(sessionsQueryOptions.queryKey, (sessions) => sessions?.filter(stays));
  };

  const revokeSession = async ({ id, token }: { id: string; token: string }) => {
    if (!(await revoke(id, () => authClient.revokeSession({ token })))) return;
    keepOnly((session) => session.id !== id);
    toast.toast({ title: t('success'), message: t('settings.session.revoked') });
    trackCustomEvent('session_revoked');
  };

  const revokeOtherSessions = async () => {
    if (!(await revoke('others', () => authClient.revokeOtherSessions()))) return;
    keepOnly((session) => session.id === currentId);
    toast.toast({ title: t('success'), message: t('settings.session.othersRevoked') });
    trackCustomEvent('session_revoke_others');
  };

  const revokeAllSessions = async () => {
    if (await revoke('all', () => endSession(() => authClient.revokeSessions())))
      trackCustomEvent('session_revoke_all');
  };

  return {
    revokeSession: handleAsyncAction(revokeSession, 'sessions.revokeSession'),
    revokeOtherSessions: handleAsyncAction(revokeOtherSessions, 'sessions.revokeOtherSessions'),
    revokeAllSessions: handleAsyncAction(revokeAllSessions, 'sessions.revokeAllSessions'),
  };
}
