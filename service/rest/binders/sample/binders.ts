export type BinderPlan = {
  name: string;
  /** One of those that the app offers. */
  color: string;
  /** The slots of a row, and of a column. */
  grid: 2 | 3;
  pages: number;
  /** The names of the first pages. */
  pageNames?: string[];
  /** Holds cards of this artist; without one, of all. */
  artist?: string;
  /** How many cards it holds at most; without a number, as many as fit. */
  cards?: number;
  /** Every so many slots, one is kept for a card that the collector lacks. */
  placeholderEvery?: number;
  isPhysical?: boolean;
  isPublic?: boolean;
};

/** By username, in the order of their library. */
export const binderPlans: Record<string, BinderPlan[]> = {
  mina: [
    {
      name: 'Foxlight, all seasons',
      color: '#f97316',
      grid: 3,
      pages: 6,
      pageNames: ['Fireflies', 'More fireflies', 'Into the thicket'],
      artist: 'Foxlight',
      cards: 49,
      placeholderEvery: 7,
      isPhysical: true,
    },
    {
      name: 'Top loaders',
      color: '#eab308',
      grid: 2,
      pages: 3,
      pageNames: ['Never for trade', 'Lucky finds', 'Gifts'],
      isPhysical: true,
    },
    { name: 'The big one', color: '#3b82f6', grid: 3, pages: 40 },
    {
      name: 'Soda shelf',
      color: '#ec4899',
      grid: 3,
      pages: 4,
      pageNames: ['Marble Run'],
      artist: 'MARBLE SODA',
      cards: 31,
      placeholderEvery: 11,
    },
    { name: 'Moon phases', color: '#6366f1', grid: 3, pages: 3, artist: 'NOVALUNE', cards: 23 },
    { name: 'Kites for Jun', color: '#06b6d4', grid: 2, pages: 2, artist: 'PAPER KITE CLUB', cards: 7 },
    { name: 'Reef', color: '#ef4444', grid: 3, pages: 2, artist: 'KORALIE', cards: 14, placeholderEvery: 5 },
    { name: 'Whale songs', color: '#8b5cf6', grid: 2, pages: 3, artist: 'GLASS WHALE', cards: 10 },
    { name: 'Fresh from the oven', color: '#f97316', grid: 3, pages: 2, artist: 'MIDNIGHT BAKERY', cards: 9 },
    { name: 'Guilty pleasures', color: '#64748b', grid: 2, pages: 1, artist: 'SNOWGLOBE', cards: 3, isPublic: false },
    { name: 'Next comeback', color: '#22c55e', grid: 3, pages: 0 },
  ],
  linus: [
    { name: 'Desk binder', color: '#06b6d4', grid: 2, pages: 2, cards: 6, placeholderEvery: 4, isPhysical: true },
  ],
  sora: [{ name: 'Blue Hour', color: '#06b6d4', grid: 3, pages: 3, cards: 22 }],
  'binder-bea': [
    { name: 'Sunday sorting', color: '#ec4899', grid: 3, pages: 5, placeholderEvery: 12, isPhysical: true },
    { name: 'The good sleeves', color: '#eab308', grid: 2, pages: 2 },
  ],
  natsumi: [{ name: 'Night shift', color: '#6366f1', grid: 3, pages: 2, pageNames: ['Favourites'] }],
};
