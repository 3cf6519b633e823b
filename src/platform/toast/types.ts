export interface ToastRequest {
  title: string;
  message?: string;
  /** A toast replaces the earlier one on its topic. */
  topic?: string;
  preset: 'done' | 'error' | 'none';
  /** Seconds. A toast with a message stays long enough to be read. */
  duration: number;
}
