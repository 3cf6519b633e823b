import { Hono } from 'hono';
import { existsSync } from 'node:fs';
import { dirname, join } from 'node:path';

const folder = join(dirname(require.resolve('flag-icons/package.json')), 'flags', '4x3');

// Addresses say "w40" for a picture of 40 pixels; twice as many keep it sharp on phones.
const WIDTH = 80;

/** Flags as PNG by country code in lower case, such as `/w40/kr.png`. */
export const flagRoutes = () =>
  new Hono().get('/w40/:file{[a-z]{2}\\.png}', async (c) => {
    const drawing = join(folder, c.req.param('file').replace('.png', '.svg'));
    if (!existsSync(drawing)) return c.notFound();
    const { default: sharp } = await import('sharp');
    const flag = await sharp(drawing).resize(WIDTH).png().toBuffer();
    return c.body(new Uint8Array(flag), 200, {
      'Content-Type': 'image/png',
      'Cache-Control': 'public, max-age=86400',
      'Access-Control-Allow-Origin': '*',
    });
  });
