import { type RetryableClient, useRetryableClient } from '@/core/api/useRetryableClient';
import { useSignedInUserId } from '@/core/session/authStore';

const unsentForms = new Map<string, { form: object; client: RetryableClient }>();

export interface UnsentForm<Form> {
  /** What to start from: the form as it last failed. */
  form?: Form;
  /** Sends it again under the id that it was first sent with. */
  client: RetryableClient;
  keep: (form: Form) => void;
  forget: () => void;
}

/**
 * Keeps a form that could not be sent until the service has it, also for a collector who had left it by then. `ids` tell
 * one form from another: with a record's revision among them, nothing old is laid over a record that has changed since.
 */
export function useUnsentForm<Form extends object>(...ids: unknown[]): UnsentForm<Form> {
  const ownClient = useRetryableClient();
  const id = JSON.stringify([useSignedInUserId(), ...ids]);
  const unsent = unsentForms.get(id);
  const client = unsent?.client ?? ownClient;
  return {
    form: unsent?.form as Form | undefined,
    client,
    keep: (form) => void unsentForms.set(id, { form, client }),
    forget: () => void unsentForms.delete(id),
  };
}
