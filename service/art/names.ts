/*
 * The words of which picture keys are made.
 */

export const backdropNames = [
  'rays',
  'clouds',
  'dots',
  'checks',
  'waves',
  'window',
  'night',
  'petals',
  'lights',
  'sun',
  'stripes',
  'hills',
  'hearts',
  'stage',
] as const;

/**
 * The lists differ by gender but share some names.
 */
export const outfitNames = {
  girls: ['sailor', 'hoodie', 'knit', 'blazer', 'offshoulder', 'varsity', 'lace', 'denim'],
  boys: ['hoodie', 'blazer', 'knit', 'varsity', 'shirt', 'denim', 'turtleneck', 'suit'],
} as const;

export type OutfitName = (typeof outfitNames)[keyof typeof outfitNames][number];

/**
 * Searches both lists without regard to gender. Unknown or missing text gives "hoodie", which is
 * in both.
 */
export const readOutfit = (text: string | undefined): OutfitName =>
  Object.values(outfitNames)
    .flat()
    .find((name) => name === text) ?? 'hoodie';

/**
 * A new name here also needs its drawing in the finishes table.
 */
export const finishNames = ['plain', 'frame', 'holo', 'signed', 'stickers', 'film'] as const;
