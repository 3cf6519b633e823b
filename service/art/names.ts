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

export const outfitNames = {
  girls: ['sailor', 'hoodie', 'knit', 'blazer', 'offshoulder', 'varsity', 'lace', 'denim'],
  boys: ['hoodie', 'blazer', 'knit', 'varsity', 'shirt', 'denim', 'turtleneck', 'suit'],
} as const;

export const finishNames = ['plain', 'frame', 'holo', 'signed', 'stickers', 'film'] as const;
