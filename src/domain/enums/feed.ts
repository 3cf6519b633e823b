/** The modules of the home feed. */
export const FeedType = {
  PROMOTIONS: 'PROMOTIONS',
  UPCOMING_RELEASES: 'UPCOMING_RELEASES',
  STANS_UPDATES: 'STANS_UPDATES',
  FOLLOWING_ACTIVITY: 'FOLLOWING_ACTIVITY',
  LATEST_PHOTOCARDS: 'LATEST_PHOTOCARDS',
} as const;
export type FeedType = (typeof FeedType)[keyof typeof FeedType];
