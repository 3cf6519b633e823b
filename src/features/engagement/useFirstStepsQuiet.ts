import { usePathname } from 'expo-router';
import { routes } from '@/core/navigation/routes';
import { useSignedInUserId } from '@/core/session/authStore';
import { useDiscoveryStore } from './discoveryStore';

const QUIET_PATHS = [routes.usernameSetup(), routes.artistSelection(), routes.register(), routes.authEntry()];

/** Whether the app holds back its own prompts: while somebody signs up, and for the first session after it. */
export function useFirstStepsQuiet(): boolean {
  const pathname = usePathname();
  const userId = useSignedInUserId();
  const quietUserId = useDiscoveryStore((state) => state.quietUserId);
  return QUIET_PATHS.includes(pathname) || (userId !== undefined && userId === quietUserId);
}
