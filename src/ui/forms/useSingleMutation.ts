import { useMutation, type UseMutationOptions } from '@tanstack/react-query';
import { useGuardedAction } from './useGuardedAction';

/** A mutation whose `mutate` does nothing while it runs, so that a double tap sends it once. */
export function useSingleMutation<Answer, Input>(options: UseMutationOptions<Answer, Error, Input>) {
  const mutation = useMutation(options);
  const { run } = useGuardedAction(mutation.mutateAsync);
  // As with any `mutate`, a failure shows in the mutation's state and callbacks.
  const mutate: typeof mutation.mutate = (...input) => void run(...input).catch(() => {});
  return { ...mutation, mutate };
}
