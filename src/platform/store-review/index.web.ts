import type { StoreReview } from './types';

export const storeReview: StoreReview = {
  isAvailable: async () => false,
  request: () => Promise.reject(new Error('A browser has no review prompt')),
};
