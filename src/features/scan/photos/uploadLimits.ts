import type { Size } from '@/platform/images/types';

export const MAX_UPLOAD_FILE_SIZE_BYTES = 5 * 1024 * 1024;
export const MAX_LONG_SIDE = 2250;
export const MAX_SHORT_SIDE = 1500;

export const isPositive = (value: number | null | undefined): value is number => Number.isFinite(value) && value! > 0;

/** By how much a picture has to shrink for an upload; 1 when it fits. */
export const getUploadScale = ({ width, height }: Size): number =>
  Math.min(1, MAX_LONG_SIDE / Math.max(width, height), MAX_SHORT_SIDE / Math.min(width, height));
