/** Called with the id of the user whose large offline images were cleared or became ready. */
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
