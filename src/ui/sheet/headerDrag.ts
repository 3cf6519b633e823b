/** The rules of dragging a sheet by its header. They run on the UI thread, hence the worklets. */

const REST_OPACITY = 0.5;
const RUBBER_BAND = 0.55;
const DISMISS_DISTANCE = 80;
const DISMISS_SHARE = 0.2;
const DISMISS_VELOCITY = 700;

/**
 * Gives how far the sheet moves when the finger has moved by `offset` from the rest position.
 * Downwards it follows exactly; upwards it resists more the further it is pulled.
 */
export function getFrameOffset(offset: number, sheetHeight: number): number {
  'worklet';
  if (offset >= 0) return offset;
  return (offset * sheetHeight * RUBBER_BAND) / (sheetHeight + RUBBER_BAND * -offset);
}

/** Whether a sheet let go at this offset (points) and downward velocity (points per second) goes away. */
export function isDismissedOnRelease(offset: number, velocity: number, sheetHeight: number): boolean {
  'worklet';
  const isFarEnough = offset > Math.min(DISMISS_DISTANCE, sheetHeight * DISMISS_SHARE);
  return isFarEnough || (offset > 0 && velocity > DISMISS_VELOCITY);
}

/** The backdrop fades out while the sheet moves down by its own height. */
export function getBackdropOpacity(offset: number, sheetHeight: number): number {
  'worklet';
  const share = Math.min(1, Math.max(0, offset / sheetHeight));
  return REST_OPACITY * (1 - share);
}
