import { useLayoutEffect, useRef } from 'react';

const STEP = 0.05;

/** Does for the browser what `adjustsFontSizeToFit` does on the phone. Give the ref to the text. */
export function useShrinkToFit(minimumScale: number) {
  const ref = useRef<HTMLElement>(null);

  // After every drawing, since the text or its room may have changed.
  useLayoutEffect(() => {
    const element = ref.current;
    if (!element) return;
    const { style } = element;
    style.fontSize = style.lineHeight = '';
    const { fontSize, lineHeight } = getComputedStyle(element);
    for (let scale = 1 - STEP; scale >= minimumScale && element.scrollHeight > element.clientHeight; scale -= STEP) {
      style.fontSize = `${Number.parseFloat(fontSize) * scale}px`;
      style.lineHeight = `${Number.parseFloat(lineHeight) * scale}px`;
    }
  });

  return ref;
}
