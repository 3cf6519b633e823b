// Renders the app's icons and splash from the drawings in assets/face: node scripts/draw-face.mjs
import { readFile } from 'node:fs/promises';
import sharp from 'sharp';

const folder = new URL('../assets/face/', import.meta.url);
const drawing = await readFile(new URL('icon.svg', folder), 'utf8');
const monochrome = await readFile(new URL('monochrome.svg', folder), 'utf8');
const alternates = JSON.parse(await readFile(new URL('alternates.json', folder), 'utf8'));
const withoutBackground = drawing.replace(/<rect id="background".*?\/>/, '');
const onlyBackground = drawing.replace(/<g id="mark">.*<\/g>/s, '');

/** Android cuts an adaptive icon to any shape within its inner two thirds; `scale` keeps the mark inside them. */
const scaled = (svg, scale) =>
  svg.replace('<g id="mark"', `<g id="mark" transform="translate(512 512) scale(${scale}) translate(-512 -512)"`);

const render = (svg, size, name) =>
  sharp(Buffer.from(svg), { density: 144 })
    .resize(size, size)
    .png({ compressionLevel: 9 })
    .toFile(new URL(name, folder).pathname);

const recolour = (svg, gradient, [from, to = from]) =>
  svg.replace(
    new RegExp(`(<linearGradient id="${gradient}".*?>).*?(?=</linearGradient>)`, 's'),
    `$1<stop offset="0" stop-color="${from}" /><stop offset="1" stop-color="${to}" />`,
  );

/** A launcher icon to choose: the same drawing in other colours, as the settings show it and as Android's top layer. */
function renderAlternate([name, { background, cards, picture, pocket, edge }]) {
  const gradients = { ground: [background], mint: [cards[0]], rose: [cards[1]], dawn: picture, vellum: pocket };
  const paint = (svg) =>
    Object.entries(gradients).reduce(
      (painted, [gradient, colours]) => recolour(painted, gradient, colours),
      svg.replaceAll('#ffffff', edge),
    );
  const file = `alternate/${name.toLowerCase()}`;
  return [
    render(paint(drawing), 256, `${file}.png`),
    render(scaled(paint(withoutBackground), 0.72), 432, `${file}-foreground.png`),
  ];
}

await Promise.all([
  ...Object.entries(alternates).flatMap(renderAlternate),
  render(drawing, 1024, 'icon.png'),
  render(scaled(withoutBackground, 0.72), 1024, 'adaptive-foreground.png'),
  render(onlyBackground, 1024, 'adaptive-background.png'),
  render(scaled(monochrome, 0.72), 1024, 'adaptive-monochrome.png'),
  render(scaled(withoutBackground, 1.3), 512, 'splash.png'),
  render(drawing, 64, 'favicon.png'),
]);
