/*
 * Fills the navigator's own header through screen options instead of drawing one in the room. The
 * refresh state comes from the hook around `onRefresh`, while the state of the actions menu comes
 * from the caller.
 */
import { Stack } from 'expo-router';
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { useTheme, XStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { AppSpinner } from '@/ui/states/AppSpinner';

interface ChatRoomHeaderProps {
  title: string;
  onRefresh: () => Promise<unknown>;
  /** Left out where nobody can be blocked. */
  onOpenActions?: () => void;
  /**
   * Disables the menu button, so that a second change can't be started from it while one is under
   * way.
   */
  isActionPending: boolean;
}

export function ChatRoomHeader({ title, onRefresh, onOpenActions, isActionPending }: ChatRoomHeaderProps) {
  const { t } = useAppTranslation();
  // The icons take a raw colour, so the theme's token is resolved to its value here.
  const color = useTheme().color.val;
  const { isRefreshing, triggerRefresh } = useRefreshControl(onRefresh);

  // Closes over the refreshing and pending states, so each render must hand the header a new
  // function for the buttons to follow them.
  const renderButtons = () => (
    <XStack>
      <HeaderIconButton
        ariaLabel={t('refresh')}
        icon={isRefreshing ? <AppSpinner aria-hidden /> : <RefreshCw size={20} color={color} />}
        isLoading={isRefreshing}
        onPress={handleAsyncAction(triggerRefresh, 'ChatRoomScreen.refresh')}
      />
      {onOpenActions && (
        <HeaderIconButton
          ariaLabel={t('chat.actions.more')}
          icon={<EllipsisVertical size={20} color={color} />}
          disabled={isActionPending}
          onPress={onOpenActions}
        />
      )}
    </XStack>
  );

  // Centred, a long name would run under the two buttons.
  return <Stack.Screen options={{ title, headerTitleAlign: 'left', headerRight: renderButtons }} />;
}
