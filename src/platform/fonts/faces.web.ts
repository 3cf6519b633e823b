import type { FontFamilyDefinition } from 'expo-font';

/**
 * The Latin letters of the faces that the phone uses: the first screen waits for them, and so they have a seventh of the
 * size. Other scripts come from the system. Made with fontTools:
 * pyftsubset FACE.ttf --unicodes=U+0000-024F,U+1E00-1EFF,U+2000-27BF --layout-features+=tnum,case --name-IDs='*' --flavor=woff2
 */
const medium = require('./Inter-Medium.woff2');
const bold = require('./Inter-Bold.woff2');

/** One family with both weights: the browser picks the right face by itself and never smears a bold one. */
export const faces: FontFamilyDefinition[] = [
  {
    fontFamily: 'Inter',
    fontDefinitions: [
      { path: medium, weight: 500 },
      { path: bold, weight: 700 },
    ],
  },
  // For texts that name the phone's bold family.
  { fontFamily: 'InterBold', fontDefinitions: [{ path: bold }] },
];
