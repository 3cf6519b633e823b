/*
 * Small drawings that several pictures use. Each is centred on 0,0 and about 20 across.
 */

export const shapes = {
  star: 'M0,-10 L2.9,-3.4 10,-3 4.6,1.6 6.4,8.6 0,4.8 -6.4,8.6 -4.6,1.6 -10,-3 -2.9,-3.4 Z',
  heart: 'M0,9 C-13,0 -11,-9 -5,-9 C-2,-9 0,-7 0,-4.5 C0,-7 2,-9 5,-9 C11,-9 13,0 0,9 Z',
  sparkle: 'M0,-10 C1,-3 3,-1 10,0 C3,1 1,3 0,10 C-1,3 -3,1 -10,0 C-3,-1 -1,-3 0,-10 Z',
  petal: 'M0,-10 C8,-5 8,5 0,10 C-8,5 -8,-5 0,-10 Z',
  cloud: 'M-9,5 C-13,5 -13,-1 -8,-1 C-8,-7 0,-8 2,-4 C6,-6 9,-3 8,0 C12,0 12,5 8,5 Z',
  moon: 'M4,-9 C-6,-9 -10,-1 -7,5 C-4,11 5,11 9,5 C1,7 -5,0 4,-9 Z',
} as const;

export type ShapeName = keyof typeof shapes;

export function drawShape(name: ShapeName, x: number, y: number, size: number, fill: string, turn = 0): string {
  const place = `translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${turn.toFixed(0)}) scale(${(size / 20).toFixed(2)})`;
  return `<path transform="${place}" d="${shapes[name]}" fill="${fill}"/>`;
}
