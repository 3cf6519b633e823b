import { Stack } from 'expo-router';
import { useDeferredValue } from 'react';
import { APP_ENV } from '@/core/config';
import { useAuthStore } from '@/core/session/authStore';
import { useRouteGate } from './startup/routeGate';

/** The app's screens: those for guests, or those of the signed-in user. */
export function AppRouteTree() {
  return useRouteGate() && <GuardedStack />;
}

function GuardedStack() {
  const userId = useAuthStore((state) => (state.isAuthenticated ? state.user?.id : undefined));
  const lastUserId = useDeferredValue(userId);
  // The guard closes for one commit when one account follows another without a sign-out in between (another browser
  // tab): the signed-in group goes with its screens, queries and history, and starts anew for the next account.
  const isSignedIn = userId !== undefined && (lastUserId === undefined || lastUserId === userId);

  return (
    <Stack screenOptions={{ headerShown: false }}>
      {/* Each guard names where to go: left to itself, the router picks the shortest route name. */}
      <Stack.Protected guard={!isSignedIn} redirectTo="(auth)">
        <Stack.Screen name="auth-entry" />
        <Stack.Screen name="login" />
        <Stack.Screen name="register" />
        <Stack.Screen name="forgot-password" />
        <Stack.Screen name="reset-password" />
      </Stack.Protected>
      <Stack.Protected guard={isSignedIn} redirectTo="auth-entry">
        <Stack.Screen name="(auth)" />
      </Stack.Protected>
      <Stack.Protected guard={APP_ENV !== 'production'} redirectTo="(auth)">
        <Stack.Screen name="gallery" />
      </Stack.Protected>
    </Stack>
  );
}
