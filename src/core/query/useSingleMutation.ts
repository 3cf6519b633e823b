import { useMutation, type UseMutationOptions } from '@tanstack/react-query';
import { useRef } from 'react';

/** A mutation whose `mutate` does nothing while it runs. `isPending` comes too late for the second tap of a double one. */
export function useSingleMutation<Answer, Input>(options: Omit<UseMutationOptions<Answer, Error, Input>, 'onSettled'>) {
  const isRunning = useRef(false);
  const mutation = useMutation({
    ...options,
    onSettled: () => {
      isRunning.current = false;
    },
  });

  const mutate: typeof mutation.mutate = (...input) => {
    if (isRunning.current) return;
    isRunning.current = true;
    mutation.mutate(...input);
  };
  return { ...mutation, mutate };
}
