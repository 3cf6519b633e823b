/*
 * Loads the signed-in user's notification preferences and hands them to the form together with the
 * save mutation. Until there are preferences, the query's own state is shown instead.
 */
import { getServiceMessage } from '@/core/api/ApiError';
import { useStillHere } from '@/core/navigation/useStillHere';
import { useSignedInUserId } from '@/core/session/authStore';
import { useGoBack } from '@/ui/layout/useGoBack';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';
import { useUpdateNotificationPreferences } from './mutations';
import { NotificationPreferencesForm } from './NotificationPreferencesForm';
import { useNotificationPreferences } from './queries';

export function NotificationSettingsPage() {
  const userId = useSignedInUserId();
  const query = useNotificationPreferences({ userId });
  const { mutateAsync: save } = useUpdateNotificationPreferences(userId);
  const isStillHere = useStillHere();
  const goBack = useGoBack();
  const { data: preferences, error } = query;

  if (!userId) return null;
  // Tests the data and not the error, so a failed refetch does not take away a form that already
  // has preferences.
  if (!preferences) {
    return <UnansweredQuery query={query} errorMessage={getServiceMessage(error)} />;
  }
  return (
    <NotificationPreferencesForm
      key={preferences.userId}
      preferences={preferences}
      onSave={save}
      onClose={() => {
        // A save can finish after the user has left, and going back then would close whatever page
        // is open instead.
        if (isStillHere()) goBack();
      }}
    />
  );
}
