import type { Windows } from './types';

/** The phone shows the app only once. */
export const windows: Windows = {
  startAddress: '',
  isFirst: async () => true,
  takeTurn: (_name, work) => work(),
  onStoredElsewhere() {},
};
