/** Five colours that belong together: paper, soft, strong, accent and ink, from light to dark but for the accent. */
export type Palette = { paper: string; soft: string; strong: string; accent: string; ink: string };

const palette = (colours: string): Palette => {
  const [paper = '', soft = '', strong = '', accent = '', ink = ''] = colours.split(' ');
  return { paper, soft, strong, accent, ink };
};

export const palettes = {
  soda: palette('#fff4f2 #bfe8e4 #3fb5ad #ff5f6d #1f3b4d'),
  peach: palette('#fff3ea #ffd2bd #ff9a76 #3f8f8a #5a2e2c'),
  lilac: palette('#f8f2ff #d9c8f5 #9b7ede #ffb84d #35255c'),
  lagoon: palette('#eefaf8 #a8e0dd #2b97a5 #ffcf56 #0f3b4c'),
  candy: palette('#fff1f7 #ffc1dc #f2689c #4cc3e8 #56204a'),
  sunrise: palette('#fff6e3 #ffd9a0 #ff8f5a #e0557c #4d2545'),
  mint: palette('#f0fbf3 #bcebcf #4fb98a #ff8a80 #1e4a40'),
  midnight: palette('#dfe6fb #7c8fd0 #33407f #ffd166 #131a3a'),
  ocean: palette('#eaf4fb #9fcbe8 #2f74b5 #ff9770 #11304f'),
  violet: palette('#f4ecfb #c3a4e6 #6a46b0 #f7b2d9 #261546'),
  ember: palette('#fff0e6 #ffb088 #d6453d #ffd23f #40141c'),
  dusk: palette('#fbeef0 #d9a9c4 #7a5c9e #ffb38a #2b2146'),
  sand: palette('#fbf5ea #ead6b4 #c59a63 #5f8a8b #47321f'),
  forest: palette('#f1f6ea #b9d1a0 #4f7d4b #e7a23c #1d3324'),
  rust: palette('#fcf1e6 #eebd8c #b95b34 #2f6f73 #43201a'),
  frost: palette('#f6fafe #cfe2f3 #7fa9d1 #e58fb1 #27405e'),
  lemon: palette('#fffbe3 #ffec99 #f2bd2c #3f7fc1 #4a3a10'),
  sky: palette('#f0f8ff #b5dcfb #55a4e6 #ffd24a #1d3c63'),
  sunset: palette('#fff0e8 #ffbfa6 #f26b5e #7b5bb5 #47193a'),
  paper: palette('#fbf8f2 #e6ddd0 #a89a88 #d9614c #38302a'),
  meadow: palette('#f6fbe9 #cfe8a1 #7fb347 #ff9fb5 #2b4420'),
  coral: palette('#fff2ee #ffc4b3 #f4806a #2d9da0 #4f2227'),
  steel: palette('#f1f3f6 #c3ccd8 #66788f #f06449 #222b38'),
  tangerine: palette('#fff5e6 #ffd08a #f98c1f #3d9a6c #4f2a0c'),
  neon: palette('#f0f3ff #aab3ff #5546e0 #2de2c5 #1a1147'),
  rose: palette('#fff3f4 #f8cbd3 #d96c87 #6d9a7c #4b1f30'),
} satisfies Record<string, Palette>;

type PaletteName = keyof typeof palettes;

export const paletteNames = Object.keys(palettes) as PaletteName[];

export const findPalette = (name: string | undefined): Palette =>
  Object.hasOwn(palettes, name ?? '') ? palettes[name as PaletteName] : palettes.sky;
