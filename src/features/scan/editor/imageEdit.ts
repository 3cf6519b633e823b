import { z } from 'zod';
import { clamp } from '@/domain/clamp';
import type { ImageFile, Size } from '@/platform/images/types';
import type { Point } from '@/platform/vision/types';

/** Top left, top right, bottom right, bottom left. */
export type Corners = [Point, Point, Point, Point];

const ROTATIONS = [0, 90, 180, 270] as const;
export type Rotation = (typeof ROTATIONS)[number];

/** Which part of a photo is the card. Copied, never changed in place. */
export type ImageEdit = {
  /** In fractions of the photo as `rotation` turns it. */
  corners: Corners;
  /** Clockwise. */
  rotation: Rotation;
  /** Width over height of the result; null leaves its shape free. */
  aspectRatio: number | null;
};

/** A crop with the untouched photo that it was cut from, so that the next crop can start there again. */
export type ImageEditing = { source: ImageFile; edit: ImageEdit };

/** Below this, three corners count as lying on one line. */
const LEAST_TURN = 0.00001;

/** The whole photo, unturned. */
export const createImageEdit = (): ImageEdit => ({
  corners: [
    { x: 0, y: 0 },
    { x: 1, y: 0 },
    { x: 1, y: 1 },
    { x: 0, y: 1 },
  ],
  rotation: 0,
  aspectRatio: null,
});

const turnPoint = ({ x, y }: Point): Point => ({ x: 1 - y, y: x });

/** A quarter turn clockwise; the corners stay on the card. */
export function rotateImageEdit({ corners, rotation, aspectRatio }: ImageEdit): ImageEdit {
  const [topLeft, topRight, bottomRight, bottomLeft] = corners;
  return {
    corners: [turnPoint(bottomLeft), turnPoint(topLeft), turnPoint(topRight), turnPoint(bottomRight)],
    rotation: ((rotation + 90) % 360) as Rotation,
    aspectRatio: aspectRatio === null ? null : 1 / aspectRatio,
  };
}

export const getTurnedSize = ({ width, height }: Size, rotation: Rotation): Size =>
  rotation % 180 === 0 ? { width, height } : { width: height, height: width };

/** The four sides, clockwise from the top. */
export const getEdges = ([a, b, c, d]: Corners): [from: Point, to: Point][] => [
  [a, b],
  [b, c],
  [c, d],
  [d, a],
];

/** Positive when the point lies to the right of the way from `a` to `b`: on the inner side of a clockwise outline. */
export const getSide = (a: Point, b: Point, point: Point): number =>
  (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x);

const isFraction = (value: number) => Number.isFinite(value) && value >= 0 && value <= 1;

/** Whether the edit can be rendered: its corners lie on the photo, and their outline is convex and clockwise. */
export function validateImageEdit({ corners, rotation, aspectRatio }: ImageEdit): boolean {
  if (!ROTATIONS.includes(rotation)) return false;
  if (aspectRatio !== null && !(Number.isFinite(aspectRatio) && aspectRatio > 0)) return false;
  if (corners.length !== 4 || !corners.every(({ x, y }) => isFraction(x) && isFraction(y))) return false;
  return getEdges(corners).every(([a, b], index) => getSide(a, b, corners[(index + 2) % 4]!) > LEAST_TURN);
}

const toFraction = (value: number) => clamp(value, 0, 1);

/** The edit with one corner moved, stopping at the photo's border; null when the outline would fold. */
export function moveCorner(edit: ImageEdit, index: number, { x, y }: Point): ImageEdit | null {
  const corners: Corners = [...edit.corners];
  corners[index] = { x: toFraction(x), y: toFraction(y) };
  const moved = { ...edit, corners };
  return validateImageEdit(moved) ? moved : null;
}

/** The size of the straightened card in pixels of the photo: each side as long as the longer of its two edges. */
export function getEditOutputSize(source: Size, { corners, rotation, aspectRatio }: ImageEdit): Size {
  const turned = getTurnedSize(source, rotation);
  const measure = (a: Point, b: Point) => Math.hypot((b.x - a.x) * turned.width, (b.y - a.y) * turned.height);
  const [topLeft, topRight, bottomRight, bottomLeft] = corners;
  const width = Math.max(measure(topLeft, topRight), measure(bottomLeft, bottomRight));
  const height = Math.max(measure(topLeft, bottomLeft), measure(topRight, bottomRight));
  if (aspectRatio === null) return { width: Math.round(width), height: Math.round(height) };

  const fitted = Math.min(width, height * aspectRatio);
  return { width: Math.round(fitted), height: Math.round(fitted / aspectRatio) };
}

const point = z.object({ x: z.number(), y: z.number() });

/** For reading back what was stored or came with a link. */
const imageEditSchema = z
  .object({
    corners: z.tuple([point, point, point, point]),
    rotation: z.literal(ROTATIONS),
    aspectRatio: z.number().nullable(),
  })
  .refine(validateImageEdit);

export const imageFileSchema = z.object({
  uri: z.string().min(1),
  width: z.number().positive(),
  height: z.number().positive(),
});

export const imageEditingSchema = z.object({ source: imageFileSchema, edit: imageEditSchema });
