import type { Palette } from '../palettes';
import { drawShape } from '../shapes';
import type { Look } from './look';

export const gestures = ['peace', 'fingerHeart', 'wave', 'lightstick'] as const;
type Gesture = (typeof gestures)[number];

/** A raised hand beside the face, with the sleeve that leads to it. */
export function drawGesture(gesture: Gesture, { skin }: Look, sleeve: string, palette: Palette): string {
  const finger = (path: string, width = 17) =>
    `<path d="${path}" stroke="${skin.light}" stroke-width="${width}" stroke-linecap="round" fill="none"/>`;
  const crease = (path: string) =>
    `<path d="${path}" stroke="${skin.shade}" stroke-width="3.5" stroke-linecap="round" fill="none"/>`;
  const palm = `<rect x="-26" y="-6" width="52" height="54" rx="22" fill="${skin.light}"/>`;

  const hands: Record<Gesture, string> = {
    peace: `${finger('M-11,4 L-22,-50')}${finger('M10,2 L20,-52')}${palm}${finger('M-20,28 L10,22', 16)}${crease('M-16,18 Q0,10 14,14')}${crease('M-14,36 Q2,34 12,30')}`,
    fingerHeart: `${palm}${finger('M-14,14 L4,-24', 16)}${finger('M14,12 L-8,-22', 16)}${crease('M-18,26 H16')}${crease('M-16,36 H14')}${drawShape('heart', -1, -56, 34, palette.accent)}`,
    wave: `${finger('M-18,2 L-30,-40', 14)}${finger('M-6,-2 L-10,-54', 14)}${finger('M7,-2 L10,-54', 14)}${finger('M19,4 L29,-40', 14)}${palm}${finger('M-20,30 L-44,6', 15)}${crease('M-10,16 Q4,26 14,12')}`,
    lightstick: `<rect x="-7" y="-70" width="14" height="120" rx="7" fill="${palette.paper}"/><circle cy="-98" r="38" fill="${palette.accent}" opacity=".28"/><circle cy="-98" r="28" fill="${palette.accent}"/>${drawShape('star', 0, -98, 30, '#fff')}${palm}${crease('M-18,8 H20')}${crease('M-18,20 H20')}${crease('M-18,32 H20')}`,
  };
  return `<path d="M4,60 Q26,190 10,420" stroke="${sleeve}" stroke-width="62" stroke-linecap="round" fill="none"/>
    <path d="M-25,46 Q0,58 29,42" stroke="#000" stroke-opacity=".12" stroke-width="6" fill="none" transform="translate(2 22)"/>
    <rect x="-17" y="20" width="36" height="44" fill="${skin.light}"/>${hands[gesture]}`;
}
