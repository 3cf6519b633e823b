import Animated, { FadeIn, type SharedValue } from 'react-native-reanimated';
import { View } from 'tamagui';

import { BinderScene } from './BinderScene';
import { CatalogueScene } from './CatalogueScene';
import { CollectionScene } from './CollectionScene';
import { PossibilitiesScene } from './PossibilitiesScene';

const drawings = [CatalogueScene, CollectionScene, BinderScene, PossibilitiesScene];

const MAX_SIDE = 340;
const MARGIN = 24;

interface DiscoveryArtworkProps {
  scene: number;
  progress: SharedValue<number>;
  windowWidth: number;
}

/** The picture of a scene. It only decorates: neither fingers nor screen readers find it. */
export function DiscoveryArtwork({ scene, progress, windowWidth }: DiscoveryArtworkProps) {
  const Drawing = drawings[scene] ?? CatalogueScene;
  const side = Math.min(windowWidth - 2 * MARGIN, MAX_SIDE);
  const disc = side * 0.86;
  return (
    <View
      position="relative"
      width={side}
      minH={side * 1.12}
      items="center"
      justify="center"
      pointerEvents="none"
      aria-hidden
    >
      <View position="absolute" self="center" width={disc} height={disc} rounded={disc / 2} bg="color4" />
      <Animated.View key={scene} entering={FadeIn.duration(200)} style={{ flex: 1, alignItems: 'center' }}>
        <Drawing side={side} progress={progress} />
      </Animated.View>
    </View>
  );
}
