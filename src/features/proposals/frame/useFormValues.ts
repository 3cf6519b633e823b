import { useState } from 'react';

/** The values of a form, with a function that changes some of them. `getInitial` runs once. */
export function useFormValues<Values extends object>(getInitial: () => Values) {
  const [values, setValues] = useState(getInitial);
  const change = (changes: Partial<Values>) => setValues((current) => ({ ...current, ...changes }));
  return [values, change] as const;
}
