import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Saves each change of a form. One that was merely opened leaves no draft, so that it starts from the remembered template
 * the next time too. `draft` must stay the same object until something changes.
 */
export function useSavedDraft<Draft extends object>(draft: Draft, save: (draft: Draft) => void): void {
  const [opened] = useState(draft);
  const saveChange = useEffectEvent(save);
  useEffect(() => {
    if (draft !== opened) saveChange(draft);
  }, [draft, opened]);
}
