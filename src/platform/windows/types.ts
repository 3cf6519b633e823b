/** What the windows of one browser share, and how they stay out of each other's way. */
export type Windows = {
  /** Where this window started. After a reload it may name a file that the open screen needs; empty on the phone. */
  startAddress: string;
  /** Whether no other window was open when this one started. */
  isFirst(): Promise<boolean>;
  /** Runs the work as soon as no other window is at work under this name. */
  takeTurn<Result>(name: string, work: () => Promise<Result>): Promise<Result>;
  /** Hears of every key that another window writes into the key-value store. */
  onStoredElsewhere(listener: (key: string) => void): void;
};
