import type Svg from 'react-native-svg';
import { encode } from 'uqr';
import { captureMobileException } from '@/core/errors/capture';

/** Light modules around the code, without which scanners don't find it. */
const QUIET_ZONE = 4;
const PNG_SIZE = { width: 960, height: 1200 };
const EXPORT_TIMEOUT_MS = 5000;

/** The dark modules as unit squares, in a square with sides of `size`. */
export type QrDrawing = { path: string; size: number };

/** Nothing when the text can't be encoded. */
export function generateQr(text: string): QrDrawing | undefined {
  try {
    const { data, size } = encode(text, { ecc: 'M', border: QUIET_ZONE });
    const squares = data.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')));
    return { path: squares.join(''), size };
  } catch (error) {
    captureMobileException(error, { operation: 'profile.generateQr' });
    return undefined;
  }
}

/** The card on the screen as a PNG in base64. Its renderer has no way to report a failure, hence the time limit. */
export async function exportPng(card: Pick<Svg, 'toDataURL'>): Promise<string> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  try {
    const base64 = await new Promise<string>((resolve, reject) => {
      timer = setTimeout(() => reject(new Error('Profile QR export timed out')), EXPORT_TIMEOUT_MS);
      card.toDataURL(resolve, PNG_SIZE);
    });
    if (!base64) throw new Error('Profile QR export is empty');
    return base64;
  } finally {
    clearTimeout(timer);
  }
}
