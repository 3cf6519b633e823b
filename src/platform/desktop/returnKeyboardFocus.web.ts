const isUsable = (control: Element) => !control.matches(':disabled, [inert] *') && control.checkVisibility();

const getLayer = (element: Element) => element.closest('[role=dialog], dialog');

/**
 * The browser drops the focus of a control that is disabled while it works, or covered by the screen that it opened.
 * This gives it back as soon as the control is usable again, so that the keyboard goes on where it was.
 */
export function returnKeyboardFocus(signal: AbortSignal): void {
  /** The controls that were pressed by key and not left by choice, the latest last. */
  let pressed: HTMLElement[] = [];

  const changes = new MutationObserver(() => {
    if (document.activeElement !== document.body) return;
    const control = pressed.findLast(({ isConnected }) => isConnected);
    if (control && isUsable(control)) control.focus({ preventScroll: true });
  });

  function keep(controls: HTMLElement[]) {
    pressed = controls.filter(({ isConnected }) => isConnected);
    if (pressed.length > 0) changes.observe(document.body, { subtree: true, childList: true, attributes: true });
    else changes.disconnect();
  }

  function notePress({ key, target }: KeyboardEvent) {
    const control = target as HTMLElement;
    if ((key !== 'Enter' && key !== ' ') || control.matches('body, input, textarea')) return;
    keep([...pressed.filter((earlier) => earlier !== control), control]);
  }

  function noteMove({ target }: FocusEvent) {
    const next = target as Element;
    const isLeft = (control: Element) => control !== next && isUsable(control) && getLayer(control) === getLayer(next);
    keep(pressed.filter((control) => !isLeft(control)));
  }

  const options = { signal, capture: true };
  document.addEventListener('keydown', notePress, options);
  document.addEventListener('focusin', noteMove, options);
  document.addEventListener('pointerdown', () => keep([]), options);
  signal.addEventListener('abort', () => keep([]));
}
