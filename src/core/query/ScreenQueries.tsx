import { QueryClient, QueryClientContext, useQueryClient } from '@tanstack/react-query';
import { useFocusEffect, useNavigation } from 'expo-router';
import { type ReactElement, useCallback, useMemo } from 'react';

/**
 * Stands around each screen: what it shows is read again, if it has grown old, when the screen comes to the front and when
 * the app does. The screens below stay built, and wait for their own turn. `refetchOnWindowFocus: false` leaves a query out
 * of both.
 */
export function ScreenQueries({ children }: { children: ReactElement }) {
  const appClient = useQueryClient();
  const navigation = useNavigation();

  // The app's own cache, with a default of the screen's own: queries don't know in which screen they are.
  const { queryClient, isInFront } = useMemo(() => {
    const isInFront = () => navigation.isFocused();
    const { queries, ...defaults } = appClient.getDefaultOptions();
    const queryClient = new QueryClient({
      queryCache: appClient.getQueryCache(),
      mutationCache: appClient.getMutationCache(),
      defaultOptions: { ...defaults, queries: { ...queries, refetchOnWindowFocus: isInFront } },
    });
    return { queryClient, isInFront };
  }, [appClient, navigation]);

  useFocusEffect(
    useCallback(() => {
      void queryClient.refetchQueries(
        {
          type: 'active',
          stale: true,
          predicate: ({ observers }) => observers.some(({ options }) => options.refetchOnWindowFocus === isInFront),
        },
        { cancelRefetch: false },
      );
    }, [queryClient, isInFront]),
  );

  return <QueryClientContext value={queryClient}>{children}</QueryClientContext>;
}
