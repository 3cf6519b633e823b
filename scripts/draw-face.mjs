// Renders the app's icons and splash from the drawings in assets/face: node scripts/draw-face.mjs
import { readFile } from 'node:fs/promises';
import sharp from 'sharp';

const folder = new URL('../assets/face/', import.meta.url);
const drawing = await readFile(new URL('icon.svg', folder), 'utf8');
const monochrome = await readFile(new URL('monochrome.svg', folder), 'utf8');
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

await Promise.all([
  render(drawing, 1024, 'icon.png'),
  render(scaled(withoutBackground, 0.72), 1024, 'adaptive-foreground.png'),
  render(onlyBackground, 1024, 'adaptive-background.png'),
  render(scaled(monochrome, 0.72), 1024, 'adaptive-monochrome.png'),
  render(scaled(withoutBackground, 1.3), 512, 'splash.png'),
  render(drawing, 64, 'favicon.png'),
]);
