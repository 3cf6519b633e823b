import { useQuery } from '@tanstack/react-query';
import ShieldAlert from 'lucide-react-native/icons/shield-alert';
import Trash from 'lucide-react-native/icons/trash';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView, SizableText, useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useAuthStore } from '@/core/session/authStore';
import { Button } from '@/ui/forms/Button';
import { Card } from '@/ui/layout/Card';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { sessionsQueryOptions } from './queries';
import { SessionItem } from './SessionItem';
import { useRevocations } from './useRevocations';

/** Where the user is signed in, with the means to end any of it. */
export function SessionsPage() {
  const { t } = useAppTranslation();
  const insets = useSafeAreaInsets();
  const currentId = useAuthStore((state) => state.session?.id);
  const { data: sessions, isPaused, isError, refetch } = useQuery(sessionsQueryOptions);
  const { revokeSession, revokeOtherSessions, revokeAllSessions } = useRevocations(currentId);

  if (!sessions) {
    if (isPaused) return <WaitingForNetwork onRetry={refetch} />;
    if (isError) return <ErrorState message={t('settings.session.loadError')} onRetry={refetch} />;
    return <LoadingState message={null} />;
  }

  return (
    <ScrollView flex={1} bg="background">
      <YStack gap="3" p="4" pb={insets.bottom + 24}>
        <SessionActions onRevokeOthers={revokeOtherSessions} onRevokeAll={revokeAllSessions} />
        {sessions.map((session) => (
          <SessionItem
            key={session.id}
            session={session}
            isCurrent={session.id === currentId}
            onRevoke={() => revokeSession(session)}
          />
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

function SessionActions({ onRevokeOthers, onRevokeAll }: { onRevokeOthers: () => void; onRevokeAll: () => void }) {
  const { t } = useAppTranslation();
  const danger = useTheme().danger.val;
  return (
    <Card gap="1" p="3" pb="1">
      <Button
        variant="outlined"
        borderColor="danger"
        color="danger"
        icon={<ShieldAlert size={18} color={danger} />}
        onPress={onRevokeOthers}
      >
        {t('settings.session.revoke-other')}
      </Button>
      <Button variant="quiet" color="danger" icon={<Trash size={16} color={danger} />} onPress={onRevokeAll}>
        {t('settings.session.revoke-all')}
      </Button>
    </Card>
  );
}
