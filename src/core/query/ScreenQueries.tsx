import { QueryClient, QueryClientContext, useQueryClient } from '@tanstack/react-query';
import { useFocusEffect, useNavigation } from 'expo-router';
import { type ReactElement, useCallback, useMemo } from 'react';

/**
 * Stands around each screen: what it shows is read again, if it has grown old, when the screen comes to the front and when
 * the app does. The screens below stay built, and wait for their own turn.
 */
export function ScreenQueries({ children }: { children: ReactElement }) {
  const appClient = useQueryClient();
  const navigation = useNavigation();

  // The app's own cache, with a default of the screen's own: queries don't know in which screen they are.
  const queryClient = useMemo(() => {
    const { queries, ...defaults } = appClient.getDefaultOptions();
    return new QueryClient({
      queryCache: appClient.getQueryCache(),
      mutationCache: appClient.getMutationCache(),
      defaultOptions: { ...defaults, queries: { ...queries, refetchOnWindowFocus: () => navigation.isFocused() } },
    });
  }, [appClient, navigation]);

  useFocusEffect(
    useCallback(() => {
      void queryClient.refetchQueries(
        {
          type: 'active',
          stale: true,
          predicate: (query) =>
            query.observers.some(
              ({ options: { refetchOnWindowFocus: when } }) => typeof when === 'function' && when(query),
            ),
        },
        { cancelRefetch: false },
      );
    }, [queryClient]),
  );

  return <QueryClientContext value={queryClient}>{children}</QueryClientContext>;
}
