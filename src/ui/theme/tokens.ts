import { tokens as kitTokens } from '@tamagui/themes/v5-tokens';

const { space } = kitTokens;

export const tokens = {
  ...kitTokens,
  space: {
    ...space,
    // Half steps are written "1-5" by the kit's tokens and "1.5" by its text fields.
    '0.5': space['0-5'],
    '1.5': space['1-5'],
    '2.5': space['2-5'],
    '3.5': space['3-5'],
    // The side margin of every screen. The kit's 18 would stand beside the card grid's 16.
    4: 16,
    '-4': -16,
  },
  radius: {
    0: 0,
    1: 4,
    2: 8,
    3: 12,
    4: 14,
    5: 16,
    6: 18,
    7: 20,
    8: 24,
    9: 28,
    10: 34,
    11: 42,
    12: 50,
    sm: 8,
    md: 12,
    lg: 14,
  },
} as const;
