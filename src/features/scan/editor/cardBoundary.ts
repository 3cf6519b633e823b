import { TUNING } from '@/platform/vision/tuning';
import type { Point } from '@/platform/vision/types';
import {
  type Corners,
  createImageEdit,
  getEdges,
  getSide,
  type ImageEdit,
  rotateImageEdit,
  validateImageEdit,
} from './imageEdit';

// All lengths and areas are shares of the photo.

/** An outline that touches the border is the photo's own, or that of a card which is cut off. */
const BORDER_MARGIN = 0.005;
const RIVAL_AREA = 0.85;
/** A card's border gives two outlines, an inner and an outer one, that are this close. */
const SAME_CORNER = 0.04;
const CLIP_TOLERANCE = 0.01;

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

const getDistance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y);

const getArea = (corners: Corners) => Math.abs(sum(getEdges(corners).map(([a, b]) => a.x * b.y - b.x * a.y))) / 2;

/** Clockwise from the top left. */
function orderCorners(points: readonly Point[]): Corners {
  const centre = { x: sum(points.map(({ x }) => x)) / 4, y: sum(points.map(({ y }) => y)) / 4 };
  const getAngle = ({ x, y }: Point) => Math.atan2(y - centre.y, x - centre.x);
  const clockwise = [...points].sort((a, b) => getAngle(a) - getAngle(b));
  const reaches = clockwise.map(({ x, y }) => x + y);
  const first = reaches.indexOf(Math.min(...reaches));
  return [...clockwise.slice(first), ...clockwise.slice(0, first)] as Corners;
}

const isClearOfBorder = (value: number) => value >= BORDER_MARGIN && value <= 1 - BORDER_MARGIN;

const couldBeCard = (corners: Corners) =>
  validateImageEdit({ ...createImageEdit(), corners }) &&
  getArea(corners) >= TUNING.leastArea &&
  corners.every(({ x, y }) => isClearOfBorder(x) && isClearOfBorder(y));

/** The largest of the outlines that could be a card; null when there is none, or a second one of about its size. */
export function selectCardBoundary(candidates: readonly (readonly Point[])[]): Corners | null {
  const [largest, ...others] = candidates
    .filter((points) => points.length === 4)
    .map(orderCorners)
    .filter(couldBeCard)
    .sort((a, b) => getArea(b) - getArea(a));
  if (!largest) return null;

  const isRival = (other: Corners) =>
    getArea(other) > RIVAL_AREA * getArea(largest) &&
    other.some((corner, index) => getDistance(corner, largest[index]!) > SAME_CORNER);
  return others.some(isRival) ? null : largest;
}

/** Whether the crop cuts off a corner of the card that was found in the unturned photo. */
export function getCropWarning(detected: Corners | null, edit: ImageEdit): 'clipped' | null {
  if (!detected || !validateImageEdit(edit)) return null;
  let card = { ...createImageEdit(), corners: detected };
  while (card.rotation !== edit.rotation) card = rotateImageEdit(card);

  const isOutside = (corner: Point) =>
    getEdges(edit.corners).some(([a, b]) => getSide(a, b, corner) / getDistance(a, b) < -CLIP_TOLERANCE);
  return card.corners.some(isOutside) ? 'clipped' : null;
}
