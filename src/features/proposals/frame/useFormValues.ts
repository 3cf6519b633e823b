import { useState } from 'react';
import type { UnsentForm } from '../useUnsentForm';
import type { FilledForm } from './ProposalKind';

/**
 * The values of a kind's own fields, with a function that changes some of them. They begin as they were when they could
 * not be sent, or else with what `getInitial` gives.
 */
export function useFormValues<Values extends object>(unsent: UnsentForm<FilledForm>, getInitial: () => Values) {
  const [values, setValues] = useState(() => (unsent.form?.details as Values | undefined) ?? getInitial());
  const change = (changes: Partial<Values>) => setValues((current) => ({ ...current, ...changes }));
  return [values, change] as const;
}
