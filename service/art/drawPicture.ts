import { drawCard, drawWideCard } from './card/drawCard';
import { drawAvatar } from './drawAvatar';
import { drawCover } from './drawCover';
import { drawGroup, drawPortrait } from './drawPeople';
import { drawLabel, drawVerso } from './drawSigns';

type Kind = { height: number; draw: (recipe: readonly string[]) => string };

const kinds: Record<string, Kind> = {
  avatar: { height: 500, draw: drawAvatar },
  card: { height: 700, draw: drawCard },
  cover: { height: 500, draw: drawCover },
  group: { height: 500, draw: drawGroup },
  label: { height: 500, draw: drawLabel },
  portrait: { height: 500, draw: drawPortrait },
  verso: { height: 700, draw: drawVerso },
  'wide-card': { height: 357, draw: drawWideCard },
};

/**
 * Draws a sample picture of the given width as SVG. Its key is the recipe: the kind, then what the picture shows.
 * Undefined for a key of another kind.
 */
export function drawPicture(key: string, width: number): string | undefined {
  const [name = '', ...recipe] = key.split('/');
  const kind = Object.hasOwn(kinds, name) ? kinds[name] : undefined;
  if (!kind) return undefined;
  const height = Math.round((width * kind.height) / 500);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 500 ${kind.height}">${kind.draw(recipe)}</svg>`;
}
