/** Called with the id of the user whose offline copy, or its large images, were completed or cleared. */
type ImageChangeListener = (userId: string) => void;

const listeners = new Set<ImageChangeListener>();

/** Adds a listener; the returned function removes it again. */
export function subscribeOfflineImageChanges(listener: ImageChangeListener): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Calls every listener at once, in the order of subscription. */
export function publishOfflineImageChange(userId: string): void {
  for (const listener of listeners) listener(userId);
}
