import { ApiError } from '@/core/api/ApiError';
import { useAuthStore } from '@/core/session/authStore';
import { useGoBack } from '@/ui/layout/useGoBack';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';
import { useUpdateNotificationPreferences } from './mutations';
import { NotificationPreferencesForm } from './NotificationPreferencesForm';
import { useNotificationPreferences } from './queries';

export function NotificationSettingsPage() {
  const userId = useAuthStore((state) => state.user?.id);
  const query = useNotificationPreferences({ userId });
  const { mutateAsync: save } = useUpdateNotificationPreferences();
  const goBack = useGoBack();
  const { data: preferences, error } = query;

  if (!userId) return null;
  if (!preferences) {
    return <UnansweredQuery query={query} errorMessage={error instanceof ApiError ? error.message : undefined} />;
  }
  return (
    <NotificationPreferencesForm
      key={preferences.userId}
      preferences={preferences}
      // Not called once the page has been left: a slow save must not close the page that is open by then.
      onSave={(draft) => save(draft, { onSuccess: goBack })}
      onClose={goBack}
    />
  );
}
