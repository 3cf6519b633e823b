// Draws the sample cards of the intro tour and the portraits of the entry page, with the local service's own art.
// Run: npx tsx scripts/draw-sample-cards.ts
import { join } from 'node:path';
import sharp from 'sharp';
import { drawPicture } from '../service/art/drawPicture';
import { findPalette } from '../service/art/palettes';
import { drawPerson, type Pose } from '../service/art/person/drawPerson';
import { type Gender, lookOf } from '../service/art/person/look';

const folder = join(__dirname, '../assets/discovery');

/** Recipes of photocards, as the catalogue's own pictures have them. */
const cards = [
  'card/girls/Belle/rose/petals/lace/3/plain',
  'card/boys/Teo/midnight/lights/suit/2/plain',
  'card/girls/Kira/lemon/sun/denim/1/plain',
  'card/girls/Sora/mint/dots/varsity/2/plain',
];

interface Portrait {
  file: string;
  gender: Gender;
  name: string;
  /** Of the catalogue's palettes: the one that the hair is cut for, and the one that the clothes take. */
  era: string;
  palette: string;
  /** Colour and shine, chosen to stand out from the card's background. */
  hair: [colour: string, shine: string];
  pose: Pose;
}

const portraits: Portrait[] = [
  {
    file: 'bloom',
    gender: 'girls',
    name: 'Belle',
    era: 'rose',
    palette: 'violet',
    hair: ['#5b3a8c', '#8f6cc4'],
    pose: { expression: 'smile', outfit: 'lace', accessory: 'flowers', tilt: -4 },
  },
  {
    file: 'blue-hour',
    gender: 'girls',
    name: 'Hana',
    era: 'sky',
    palette: 'sky',
    hair: ['#2b2a4a', '#565a92'],
    pose: { expression: 'dreamy', outfit: 'knit', accessory: 'headphones', tilt: 4 },
  },
  {
    file: 'encore',
    gender: 'boys',
    name: 'Teo',
    era: 'midnight',
    palette: 'ember',
    hair: ['#5a2f2a', '#91564a'],
    pose: { expression: 'wink', outfit: 'varsity', tilt: -3 },
  },
];

async function drawSampleCard(recipe: string, index: number) {
  const drawing = drawPicture(recipe, 420);
  if (!drawing) throw new Error(`No card comes of ${recipe}`);
  await sharp(Buffer.from(drawing))
    .resize(396, 586, { fit: 'cover' }) // a little slimmer than the catalogue's cards
    .webp({ quality: 80 })
    .toFile(join(folder, `card-${index + 1}.webp`));
}

/** Somebody on a clear ground: the app draws the card below. */
async function drawPortrait({ file, gender, name, era, palette, hair: [colour, shine], pose }: Portrait) {
  const look = lookOf(gender, name, era);
  const person = drawPerson({ ...look, hair: { ...look.hair, colour, shine } }, findPalette(palette), pose);
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="252" height="352" viewBox="0 0 500 700">
    <g transform="translate(250 365) scale(1.62)">${person}</g></svg>`;
  await sharp(Buffer.from(drawing))
    .webp({ quality: 84, alphaQuality: 90 })
    .toFile(join(folder, `${file}.webp`));
}

void Promise.all([...cards.map(drawSampleCard), ...portraits.map(drawPortrait)]);
