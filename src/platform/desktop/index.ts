/** A phone has neither mouse nor Tab key. */
export function supportMouseAndKeyboard(): () => void {
  return () => {};
}
