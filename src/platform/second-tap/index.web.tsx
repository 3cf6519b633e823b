import type { ReactNode } from 'react';
import { isSecondTap } from './touches';

export { acceptSecondTap, ignoreDoubleTap, ignoreSecondTap } from './touches';

/** All buttons here are pressed by clicks. Those that a key makes have no place. */
function stopSecondTap(event: MouseEvent) {
  const isFromPointer = event.detail > 0;
  if (!isFromPointer || !isSecondTap({ x: event.clientX, y: event.clientY }, event.timeStamp)) return;
  event.stopPropagation();
  event.preventDefault();
}

window.addEventListener('click', stopSecondTap, { capture: true });

export const SecondTapFilter = ({ children }: { children: ReactNode }) => children;
