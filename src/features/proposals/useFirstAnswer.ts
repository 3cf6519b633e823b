import { useState } from 'react';

/**
 * The first value that isn't undefined, for as long as the screen lives. A form stays with the record and the revision
 * that it was filled from: with those of a later fetch, saving would overwrite a change that its user never saw.
 */
export function useFirstAnswer<Value extends object>(value: Value | undefined): Value | undefined {
  const [first, setFirst] = useState(value);
  if (!first && value) setFirst(value);
  return first ?? value;
}
