/*
 * Picks the drawing for the current scene, works out a side that fits the window and lays the
 * drawing over a round coloured disc. Side and progress are handed on to the drawing.
 */
import Animated, { FadeIn, type SharedValue } from 'react-native-reanimated';
import { View } from 'tamagui';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { BinderScene } from './BinderScene';
import { CatalogueScene } from './CatalogueScene';
import { CollectionScene } from './CollectionScene';
import { PossibilitiesScene } from './PossibilitiesScene';

/**
 * Matched to the list in scenes.ts by position, so a scene added or moved there needs the same
 * change here.
 */
const drawings = [CatalogueScene, CollectionScene, BinderScene, PossibilitiesScene];

const MAX_SIDE = 340;
const HEIGHT = 1.12;
const MARGIN = 24;
/** What the rest of the tour needs of the window's height. */
const TEXT_AND_CONTROLS = 300;

interface DiscoveryArtworkProps {
  scene: number;
  progress: SharedValue<number>;
}

/** The picture of a scene. It only decorates: neither fingers nor screen readers find it. */
export function DiscoveryArtwork({ scene, progress }: DiscoveryArtworkProps) {
  const Drawing = drawings[scene] ?? CatalogueScene;
  const { width, height } = useScreenSize();
  // The tightest limit wins: a window of 360 by 740 allows 312 by width, about 393 by height and
  // 340 by the cap, so the side is 312.
  const side = Math.min(width - 2 * MARGIN, (height - TEXT_AND_CONTROLS) / HEIGHT, MAX_SIDE);
  const disc = side * 0.86;
  // The scene as key remounts the animated view, so the fade-in plays again at each change while
  // the disc stays.
  return (
    <View
      position="relative"
      width={side}
      minH={side * HEIGHT}
      items="center"
      justify="center"
      pointerEvents="none"
      aria-hidden
    >
      <View position="absolute" self="center" width={disc} height={disc} rounded={disc / 2} bg="color4" />
      <Animated.View key={scene} entering={FadeIn.duration(200)} style={{ flexGrow: 1, alignItems: 'center' }}>
        <Drawing side={side} progress={progress} />
      </Animated.View>
    </View>
  );
}
