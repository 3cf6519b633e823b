/*
 * Fits the turned photo into the measured room and lays the dimmed surroundings, the outline and a
 * handle for each corner over it. Corners are shares of the turned photo, so multiplying them by
 * the box gives screen positions. A handle reports its new point to `move`, and an accepted edit
 * goes to the parent and comes back as a prop. Zoom and shift apply to the common wrapper, which
 * keeps photo, outline and handles together.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import type { ImageFile, Size } from '@/platform/images/types';
import type { Point } from '@/platform/vision/types';
import { AppImage } from '@/ui/image/AppImage';
import { CropHandle } from './CropHandle';
import { getWheelZoomProps } from './desktopControls';
import { scaleSize } from './exportImageEdit';
import { type Corners, getTurnedSize, type ImageEdit, moveCorner } from './imageEdit';
import { useViewport } from './useViewport';

/** Around the photo, so that a corner on its border can still be taken hold of. */
const MARGIN = 24;

interface CropCanvasProps {
  /** Upright. */
  image: ImageFile;
  /**
   * Its corners refer to the photo after `rotation`. No copy is kept here, so the parent has to
   * pass back what `onChange` gave it.
   */
  edit: ImageEdit;
  /** Gets valid edits only. */
  onChange: (edit: ImageEdit) => void;
  /** A new number takes back zoom and shift. */
  viewportRevision: number;
}

/** The photo with the outline of the crop. It fills the room that it is given. */
export function CropCanvas({ image, edit, onChange, viewportRevision }: CropCanvasProps) {
  // Zero until the first layout. The scale is then 0 too, and nothing is drawn before the room is
  // known.
  const [room, setRoom] = useState<Size>({ width: 0, height: 0 });
  const [selected, setSelected] = useState(0);

  const turned = getTurnedSize(image, edit.rotation);
  // The smaller ratio wins, so that both sides fit. A room of 448 by 648 leaves 400 by 600 inside
  // the margins; a turned photo of 1000 by 2000 gives 0.4 and 0.3, so the scale is 0.3. A room
  // smaller than its margins gives a negative ratio, which becomes 0.
  const scale = Math.max(
    0,
    Math.min((room.width - 2 * MARGIN) / turned.width, (room.height - 2 * MARGIN) / turned.height),
  );
  const box = scaleSize(turned, scale);
  // Turning the box size again gives the photo's sides before its rotation. At 90 degrees a box of
  // 300 by 600 holds a photo of 600 by 300, placed at left -150 and top 150, and the turn about
  // its centre makes it cover the box.
  const photo = getTurnedSize(box, edit.rotation);
  const viewport = useViewport(box, viewportRevision);

  // When `moveCorner` gives no edit, the corner stays where the last accepted move left it.
  function move(index: number, point: Point) {
    const moved = moveCorner(edit, index, point);
    if (moved) onChange(moved);
  }

  return (
    <GestureDetector gesture={viewport.gesture}>
      <View
        style={styles.frame}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}
        {...getWheelZoomProps(viewport.zoomAt)}
      >
        {scale > 0 && (
          <Animated.View testID="crop-photo" style={[box, viewport.style]}>
            <View
              style={[
                styles.photo,
                { left: (box.width - photo.width) / 2, top: (box.height - photo.height) / 2 },
                { transform: [{ rotate: `${edit.rotation}deg` }] },
              ]}
            >
              <AppImage uri={image.uri} contentFit="fill" containerStyle={photo} />
            </View>
            <CropOutline corners={edit.corners} {...box} />
            {edit.corners.map((point, index) => (
              <CropHandle
                key={index}
                point={point}
                index={index}
                {...box}
                zoom={viewport.zoom}
                selected={index === selected}
                onMove={move}
                onSelect={setSelected}
              />
            ))}
          </Animated.View>
        )}
      </View>
    </GestureDetector>
  );
}

/**
 * The first path holds both the full rectangle and the crop. Under the even-odd rule the inside of
 * the crop counts twice and stays clear, while the rest is dimmed.
 */
function CropOutline({ corners, width, height }: Size & { corners: Corners }) {
  const outline = `M${corners.map(({ x, y }) => `${x * width} ${y * height}`).join('L')}Z`;
  return (
    <View aria-hidden style={styles.outline}>
      <Svg width={width} height={height}>
        <Path d={`M0 0H${width}V${height}H0Z${outline}`} fill="black" fillOpacity={0.55} fillRule="evenodd" />
        <Path d={outline} fill="none" stroke="white" strokeWidth={2} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 12,
    backgroundColor: '#111113',
  },
  photo: { position: 'absolute' },
  outline: { position: 'absolute', pointerEvents: 'none' },
});
