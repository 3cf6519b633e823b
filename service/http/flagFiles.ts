import { Hono } from 'hono';
import { drawFlag } from '../art/flags/drawFlag';

// Addresses say "w40" for a picture of 40 pixels; twice as many keep it sharp on phones.
const WIDTH = 80;

async function draw(code: string): Promise<Buffer> {
  const { default: sharp } = await import('sharp');
  return sharp(Buffer.from(drawFlag(code, WIDTH)))
    .png()
    .toBuffer();
}

/** Flags as PNG by country code in lower case, such as `/w40/kr.png`. */
export function flagRoutes() {
  const drawn = new Map<string, Promise<Buffer>>();

  return new Hono().get('/w40/:file{[a-z]{2,4}\\.png}', async (c) => {
    const code = c.req.param('file').replace('.png', '');
    const flag = drawn.get(code) ?? draw(code);
    drawn.set(code, flag);
    return c.body(new Uint8Array(await flag), 200, {
      'Content-Type': 'image/png',
      'Cache-Control': 'public, max-age=86400',
      'Access-Control-Allow-Origin': '*',
    });
  });
}
