import { type RefObject, useEffect, useEffectEvent } from 'react';

const KEY_STEPS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };
const OWN_ARROW_KEYS = 'input, textarea, select, [role=slider], [role=radio], [role=tab]:not([data-page-dot])';

function liesUnderDialog(element: Element | null): boolean {
  return [...document.querySelectorAll('[role=dialog], [role=alertdialog]')].some(
    (dialog) => !dialog.closest('[aria-hidden=true], [inert]') && dialog.checkVisibility() && !dialog.contains(element),
  );
}

/** Hears left and right on the whole page, so that nobody has to find and focus `owner` first. */
export function useArrowKeys(owner: RefObject<Element | null>, enabled: boolean, onStep: (step: number) => void) {
  const handleKey = useEffectEvent((event: KeyboardEvent) => {
    const step = KEY_STEPS[event.key];
    if (!step || event.altKey || event.metaKey || (event.target as Element).closest(OWN_ARROW_KEYS)) return;
    // Also under a dialog: while the focus is still inside the scroller, the browser would move it.
    event.preventDefault();
    if (!liesUnderDialog(owner.current)) onStep(step);
  });

  useEffect(() => {
    if (!enabled) return;
    document.addEventListener('keydown', handleKey);
    return () => document.removeEventListener('keydown', handleKey);
  }, [enabled]);
}
