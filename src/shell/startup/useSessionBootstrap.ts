import { type RefObject, useEffect, useEffectEvent } from 'react';
import { captureStartupException } from '@/core/errors/startup';
import { syncSessionBootstrap } from './syncSessionBootstrap';
import type { SessionAnswer } from './useSessionAnswer';

/** Texts that take longer than this may change on screen: nobody waits for them to get in. */
const LANGUAGE_HEAD_START_MS = 1000;

/**
 * Copies every answer about the session into the session store, and calls `onSynced` after each. At a sign-in the
 * account's language goes first, so that the screens behind it never show another one. A sign-out waits for nothing:
 * the next answer, perhaps a failure, would take its place.
 */
export function useSessionBootstrap(
  answer: SessionAnswer | undefined,
  languageRun: RefObject<Promise<unknown>>,
  onSynced: () => void,
) {
  const apply = useEffectEvent(({ data }: SessionAnswer) => {
    try {
      syncSessionBootstrap(data);
    } catch (error) {
      captureStartupException(error, 'session.bootstrap', {
        hasSession: Boolean(data),
        sessionUserId: data?.user.id,
      });
    }
    onSynced();
  });

  useEffect(() => {
    // An error neither signs in nor out.
    if (!answer || answer.error) return;
    if (!answer.data) return apply(answer);
    let isPending = true;
    const applyOnce = () => {
      if (isPending) apply(answer);
      isPending = false;
    };
    const timer = setTimeout(applyOnce, LANGUAGE_HEAD_START_MS);
    void languageRun.current.then(applyOnce);
    return () => {
      isPending = false;
      clearTimeout(timer);
    };
  }, [answer, languageRun]);
}
