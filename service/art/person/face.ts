import type { Look } from './look';

export const expressions = ['smile', 'laugh', 'wink', 'calm', 'pout', 'dreamy', 'grin', 'side'] as const;
export type Expression = (typeof expressions)[number];

const line = (d: string, colour: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** The head without its hair; 0,0 is between the eyes and the tip of the nose. */
export function drawFace(look: Look, expression: Expression): string {
  const { skin } = look;
  return `<g transform="scale(${look.faceWidth.toFixed(3)} 1)">
    <ellipse cx="-74" cy="12" rx="12" ry="18" fill="${skin.shade}"/><ellipse cx="74" cy="12" rx="12" ry="18" fill="${skin.shade}"/>
    <path d="M-74,-34 C-76,26 -56,66 -24,88 C-9,98 9,98 24,88 C56,66 76,26 74,-34 C74,-104 -74,-104 -74,-34 Z" fill="${skin.light}"/>
    <ellipse cx="-44" cy="40" rx="17" ry="10" fill="#ff7f86" opacity=".28"/><ellipse cx="44" cy="40" rx="17" ry="10" fill="#ff7f86" opacity=".28"/>
    ${drawMark(look)}
    ${drawEyes(look, expression)}
    ${line('M-3,36 Q1,40 5,36', skin.shade, 4)}
    ${drawMouth(look, expression)}
  </g>`;
}

function drawMark({ mark }: Look): string {
  if (mark === 'mole') return '<circle cx="30" cy="58" r="2.6" fill="#6b4538"/>';
  if (mark === 'underEye') return '<circle cx="-47" cy="29" r="2.4" fill="#6b4538"/>';
  if (mark !== 'freckles') return '';
  const spots = [-50, -42, -34, 34, 42, 50].map((x, i) => `<circle cx="${x}" cy="${34 + (i % 2) * 7}" r="1.9"/>`);
  return `<g fill="#b9744f" opacity=".6">${spots.join('')}</g>`;
}

function drawEyes(look: Look, expression: Expression): string {
  const closed = line('M-13,3 Q0,-12 13,3', look.eyes, 5);
  const sleepy = `${line('M-13,-2 Q0,9 13,-2', look.eyes, 5)}${line('M13,-2 L18,-5', look.eyes, 3.5)}`;
  const gaze = expression === 'side' ? 4 : 0;
  const open = `
    <path d="M-14,1 Q-8,-12 4,-12 Q13,-10 15,1 Q8,12 0,12 Q-10,11 -14,1 Z" fill="#fff"/>
    <ellipse cx="${1 + gaze}" cy="0" rx="9" ry="11.5" fill="${look.eyes}"/>
    <ellipse cx="${1 + gaze}" cy="5" rx="5.5" ry="5" fill="#fff" opacity=".16"/>
    <circle cx="${4.5 + gaze}" cy="-4.5" r="3.3" fill="#fff"/>
    ${line('M-15,0 Q-8,-13 4,-13 Q13,-11 18,-3', look.eyes, look.gender === 'girls' ? 4.6 : 3.6)}
    ${look.gender === 'girls' ? line('M16,-4 L22,-9', look.eyes, 3.2) : ''}`;

  const right = { laugh: closed, wink: closed, dreamy: sleepy }[expression as string] ?? open;
  const left = { laugh: closed, dreamy: sleepy }[expression as string] ?? open;
  const brow = line('M-15,-25 Q0,-33 16,-27', look.hair.colour, look.gender === 'girls' ? 4 : 6);
  const tilt = -look.eyeTilt;
  // The left eye mirrors the right one; a sideways glance must not.
  const mirroredGaze =
    expression === 'side' ? left.replaceAll('cx="5"', 'cx="-3"').replace('cx="8.5"', 'cx="-6"') : left;
  return `<g transform="translate(33 8) rotate(${tilt.toFixed(1)})">${right}${brow}</g>
    <g transform="translate(-33 8) scale(-1 1) rotate(${tilt.toFixed(1)})">${mirroredGaze}${brow}</g>`;
}

function drawMouth({ lips, skin }: Look, expression: Expression): string {
  switch (expression) {
    case 'laugh':
    case 'grin':
      return `<path d="M-20,58 Q0,63 20,58 Q15,82 0,82 Q-15,82 -20,58 Z" fill="#8e2f3f"/><path d="M-13,60 Q0,64 13,60 L12,63 Q0,67 -12,63 Z" fill="#fff"/><path d="M-9,77 Q0,70 9,77 Q4,82 0,82 Q-4,82 -9,77 Z" fill="${lips}"/>`;
    case 'pout':
      return `<path d="M-10,63 Q-5,57 0,60 Q5,57 10,63 Q5,72 0,72 Q-5,72 -10,63 Z" fill="${lips}"/>${line('M-10,63 Q0,66 10,63', '#9c3648', 2)}`;
    case 'calm':
    case 'side':
      return `<path d="M-13,63 Q-6,58 0,61 Q6,58 13,63 Q5,70 0,70 Q-5,70 -13,63 Z" fill="${lips}" opacity=".85"/>${line('M-13,63 Q0,66 13,62', '#9c3648', 2.2)}`;
    default:
      return `${line('M-17,60 Q0,75 17,60', lips, 5)}${line('M-6,78 Q0,81 6,78', skin.shade, 3)}`;
  }
}
