/** The app store's own rating prompt, over the app. */
export type StoreReview = {
  isAvailable(): Promise<boolean>;
  /** The store decides whether it really shows, and never tells. */
  request(): Promise<void>;
};
