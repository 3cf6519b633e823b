import { picksFor } from '../picks';
import { type HairStyle, hairStyles } from './hair';

export type Gender = 'girls' | 'boys';

export const readGender = (text: string | undefined): Gender => (text === 'boys' ? 'boys' : 'girls');

/** What makes somebody recognisable on every card. */
export type Look = {
  gender: Gender;
  skin: { light: string; shade: string };
  eyes: string;
  lips: string;
  /** Wide or narrow, around 1. */
  faceWidth: number;
  eyeTilt: number;
  mark: 'none' | 'mole' | 'freckles' | 'underEye';
  hair: { style: HairStyle; colour: string; shine: string };
};

const skins = [
  { light: '#ffe9dc', shade: '#f6c9b4' },
  { light: '#ffe0cc', shade: '#f2ba9f' },
  { light: '#fbd5ba', shade: '#e8ab8a' },
  { light: '#eec09d', shade: '#d3966f' },
  { light: '#d9a27c', shade: '#b87a55' },
];

/** Colour and shine. The first ones are natural. */
const hairColours = [
  ['#2b2230', '#5b4c63'],
  ['#3a2a28', '#6f534b'],
  ['#58382b', '#8f6049'],
  ['#7a4e33', '#b17f58'],
  ['#c98f4e', '#eec489'],
  ['#e6bd6e', '#fbe2a8'],
  ['#f0a9b8', '#ffd9e0'],
  ['#9fa7c9', '#d3d9ef'],
  ['#b8573f', '#e08d6d'],
  ['#5f7fb5', '#9dbbe4'],
  ['#b7a0d8', '#e0d1f4'],
] as const;

/**
 * The look of a person, by name. Skin, face and eyes stay; `era` lets the hair change from album to album, as idols do.
 */
export function lookOf(gender: Gender, name: string, era: string): Look {
  const person = picksFor(`person:${name}`);
  const skin = person.one(skins.slice(0, 4));
  const natural = person.one(hairColours.slice(0, 4));
  const favouriteStyles = [person.one(hairStyles[gender]), person.one(hairStyles[gender])];
  const chosen = picksFor(`${name}:${era}`);
  const [colour, shine] = chosen.chance(0.55) ? natural : chosen.one(hairColours);
  return {
    gender,
    skin,
    eyes: person.one(['#33262c', '#3f2c24', '#2c2f3f', '#4c3426']),
    lips: person.one(gender === 'girls' ? ['#e0566b', '#d9486e', '#e8705f'] : ['#d98078', '#cf7a70']),
    faceWidth: person.between(0.95, 1.04),
    eyeTilt: person.between(-4, 7),
    mark: person.one(['none', 'none', 'mole', 'freckles', 'underEye']),
    hair: { style: chosen.chance(0.7) ? chosen.one(favouriteStyles) : chosen.one(hairStyles[gender]), colour, shine },
  };
}
