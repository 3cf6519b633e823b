/*
 * Short ways for tests to build edits: corners from four borders, and an otherwise untouched edit
 * that carries them.
 */
import { type Corners, createImageEdit, type ImageEdit } from './imageEdit';

/**
 * The borders are not checked, so a left greater than right gives a mirrored outline.
 */
export const rectangle = (left: number, top: number, right: number, bottom: number): Corners => [
  { x: left, y: top },
  { x: right, y: top },
  { x: right, y: bottom },
  { x: left, y: bottom },
];

export const cropTo = (corners: Corners): ImageEdit => ({ ...createImageEdit(), corners });
