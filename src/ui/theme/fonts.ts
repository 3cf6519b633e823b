import { createFont, isWeb } from 'tamagui';

const bodySizes = {
  1: 11,
  2: 12,
  3: 13,
  4: 14,
  5: 16,
  6: 18,
  7: 20,
  8: 23,
  9: 30,
  10: 46,
  11: 55,
  12: 62,
  13: 72,
  14: 92,
  15: 114,
  16: 134,
  // The names that the kit's own text fields ask for.
  xs: 12,
  sm: 14,
  base: 16,
  lg: 18,
} as const;

type FontSizes = Record<keyof typeof bodySizes, number>;

const regularFace = { normal: 'Inter' };
const boldFace = { normal: 'InterBold' };

function createInterFont(scale: number) {
  const entries = Object.entries(bodySizes).map(([step, size]) => [step, size * scale] as const);
  return createFont({
    family: isWeb ? 'Inter, system-ui, -apple-system, "Segoe UI", Roboto, sans-serif' : 'Inter',
    size: Object.fromEntries(entries) as FontSizes,
    lineHeight: Object.fromEntries(entries.map(([step, size]) => [step, size + 10])) as FontSizes,
    weight: { 4: '500' },
    letterSpacing: { 4: 0 },
    // Android draws a custom font in one weight only, so bold text names the bold file.
    face: {
      100: regularFace,
      200: regularFace,
      300: regularFace,
      400: regularFace,
      500: regularFace,
      600: boldFace,
      700: boldFace,
      800: boldFace,
      900: boldFace,
    },
  });
}

export const fonts = { body: createInterFont(1), heading: createInterFont(1.4) };
