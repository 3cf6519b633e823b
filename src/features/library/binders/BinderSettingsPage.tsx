/*
 * Shows the settings of the binder named in the route, inside a sheet. The page takes the id from
 * the route, and `Settings` reads that binder and chooses between the form and the states for
 * loading, waiting and failure. The sheet's `close` serves both as what follows a save and as the
 * way back from a failure.
 */
import { useLocalSearchParams } from 'expo-router';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useSignedInUserId } from '@/core/session/authStore';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { BinderForm } from './BinderForm';
import { BinderFormSheet } from './BinderFormSheet';
import { useBinder } from './queries';

export function BinderSettingsPage() {
  const { t } = useAppTranslation();
  // A route parameter may also be missing or a list, so only a single string is taken as the id.
  const { binderId } = useLocalSearchParams();
  return (
    <BinderFormSheet title={t('binder.settings')}>
      {(close) => <Settings binderId={typeof binderId === 'string' ? binderId : ''} close={close} />}
    </BinderFormSheet>
  );
}

function Settings({ binderId, close }: { binderId: string; close: () => void }) {
  const userId = useSignedInUserId();
  const { data: binder, isLoading, isError, isPaused, refetch } = useBinder(binderId);

  // Before any failure: a read that fails later must not take away what is being typed.
  if (binder && binder.userId === userId) return <BinderForm key={binder.id} binder={binder} onSuccess={close} />;
  if (isLoading) return <LoadingState message={null} />;
  if (isPaused && !binder) return <WaitingForNetwork onRetry={refetch} />;
  // Another user's binder, or null, ends here with only the way back. A retry is offered when the
  // read failed and left nothing to show.
  return <ErrorState onRetry={isError && !binder ? refetch : undefined} onBack={close} />;
}
