/** Width over height. */
const DEFAULT_PHOTOCARD_ASPECT_RATIO = 5 / 7;

export type FrameSize = { width: number; height: number };

type FrameRoom = {
  imageWidth?: number | null;
  imageHeight?: number | null;
  screenWidth: number;
  screenHeight: number;
  maxWidthRatio?: number;
  maxHeightRatio?: number;
};

/** The largest box of the picture's shape within its share of the screen. An unknown shape is that of a usual card. */
export function computePhotocardFrameSize({
  imageWidth,
  imageHeight,
  screenWidth,
  screenHeight,
  maxWidthRatio = 0.8,
  maxHeightRatio = 0.55,
}: FrameRoom): FrameSize {
  const isShapeKnown = imageWidth && imageHeight && imageWidth > 0 && imageHeight > 0;
  const ratio = isShapeKnown ? imageWidth / imageHeight : DEFAULT_PHOTOCARD_ASPECT_RATIO;
  const width = screenWidth * maxWidthRatio;
  const maxHeight = screenHeight * maxHeightRatio;
  return width / ratio > maxHeight ? { width: maxHeight * ratio, height: maxHeight } : { width, height: width / ratio };
}
