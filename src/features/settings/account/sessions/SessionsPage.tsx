/*
 * Lists the account's sessions and puts two wider actions above them. The current session's id
 * comes from the auth store; it marks one row and names the entry that stays when the others are
 * ended. Ending one session or the others edits the cached query data, from which the page draws
 * itself again, whereas ending all goes through endSession.
 */
import { useQuery } from '@tanstack/react-query';
import ShieldAlert from 'lucide-react-native/icons/shield-alert';
import Trash from 'lucide-react-native/icons/trash';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView, SizableText, useTheme, YStack } from 'tamagui';
import { trackCustomEvent } from '@/core/analytics/track';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { authClient } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';
import { endSession } from '@/core/session/endSession';
import { Button } from '@/ui/forms/Button';
import { Card } from '@/ui/layout/Card';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { sessionsQueryOptions } from './queries';
import { SessionItem } from './SessionItem';
import { useKeepOnly, useRevocation } from './useRevocation';

/** Where the user is signed in, with the means to end any of it. */
export function SessionsPage() {
  const { t } = useAppTranslation();
  const insets = useSafeAreaInsets();
  // Undefined without a session in the store. It then equals no row's id, so no row is marked as
  // current.
  const currentId = useAuthStore((state) => state.session?.id);
  const { data: sessions, isPaused, isError, refetch } = useQuery(sessionsQueryOptions);

  // Data is looked at before errors, so a failed refetch leaves a loaded list on screen. An empty
  // list is truthy and goes on to its own text below.
  if (!sessions) {
    // An offline query is paused while its status is still pending, so isError is false. Without
    // this check it would look like loading that never ends.
    if (isPaused) return <WaitingForNetwork onRetry={refetch} />;
    if (isError) return <ErrorState message={t('settings.session.loadError')} onRetry={refetch} />;
    return <LoadingState message={null} />;
  }

  return (
    <ScrollView flex={1} bg="background">
      <YStack gap="3" p="4" pb={insets.bottom + 24}>
        <SessionActions currentId={currentId} />
        {sessions.map((session) => (
          <SessionItem key={session.id} session={session} isCurrent={session.id === currentId} />
        ))}
        {sessions.length === 0 && (
          <SizableText p="4" color="textMuted" text="center">
            {t('settings.session.empty')}
          </SizableText>
        )}
      </YStack>
    </ScrollView>
  );
}

function SessionActions({ currentId }: { currentId: string | undefined }) {
  const { t } = useAppTranslation();
  const danger = useTheme().danger.val;
  const keepOnly = useKeepOnly();
  const others = useRevocation(
    () => authClient.revokeOtherSessions(),
    () => {
      keepOnly((session) => session.id === currentId, t('settings.session.othersRevoked'));
      trackCustomEvent('session_revoke_others');
    },
  );
  // The request is handed to endSession as a callback, and the answer of endSession is what
  // useRevocation tests for an error. Unlike the action above, this one neither filters the list
  // nor shows a toast when it succeeds.
  const all = useRevocation(
    () => endSession(() => authClient.revokeSessions()),
    () => trackCustomEvent('session_revoke_all'),
  );

  return (
    <Card gap="1" p="3" pb="1">
      <Button
        variant="outlined"
        borderColor="danger"
        color="danger"
        icon={others.isRevoking ? BusyIcon : <ShieldAlert size={18} color={danger} />}
        aria-busy={others.isRevoking}
        onPress={others.revoke}
      >
        {t('settings.session.revoke-other')}
      </Button>
      <Button
        variant="quiet"
        color="danger"
        icon={all.isRevoking ? BusyIcon : <Trash size={16} color={danger} />}
        aria-busy={all.isRevoking}
        onPress={all.revoke}
      >
        {t('settings.session.revoke-all')}
      </Button>
    </Card>
  );
}
