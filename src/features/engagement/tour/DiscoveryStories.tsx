/*
 * Shows one scene of the tour at a time and holds the state that decides which scene it is and
 * whether it runs. useSceneProgress turns that state into a progress value, which the bars and the
 * artwork read, and calls back when the time is up. The timer, the touch zones and the buttons
 * change the scene through the same move function. The tour closes through finish, reached from
 * Skip or from the main button on the last scene.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import { useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Paragraph, SizableText, useTheme, XStack, YStack } from 'tamagui';
import { trackCustomEvent } from '@/core/analytics/track';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { clamp } from '@/domain/clamp';
import { Button } from '@/ui/forms/Button';
import { useReduceMotionPreference } from '@/ui/motion/useReduceMotionPreference';
import { Heading } from '@/ui/text/Heading';
import { discoveryStore } from '../discoveryStore';
import { DiscoveryArtwork } from './DiscoveryArtwork';
import { SceneBars } from './SceneBars';
import { LAST_SCENE, scenes } from './scenes';
import { TouchZones } from './TouchZones';
import { useSceneProgress } from './useSceneProgress';
import { useScreenReader } from './useScreenReader';

interface DiscoveryStoriesProps {
  /** Where the tour was opened, for analytics. */
  source: 'first_open' | 'settings';
  /** Called once: the tour was skipped or seen to its end. */
  onFinish: () => void;
}

/**
 * The intro tour: four scenes that follow one another like stories. From its first moment on it counts as displayed on
 * this device. With reduced motion or a screen reader it waits at every scene.
 */
export function DiscoveryStories({ source, onFinish }: DiscoveryStoriesProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const insets = useSafeAreaInsets();

  const [scene, setScene] = useState(0);
  const [isPaused, setIsPaused] = useState(false);
  // Kept apart from isPaused, so that lifting a finger doesn't cancel a pause made with the
  // button.
  const [isHeld, setIsHeld] = useState(false);
  // A ref changes at once, so a second press before the next render already sees it; state would
  // still hold the old value there.
  const isFinished = useRef(false);
  const isMotionReduced = useReduceMotionPreference();
  // On native this is true until the system has answered, so no scene starts by itself before
  // then.
  const isReadAloud = useScreenReader();
  const { isForeground } = useNetworkStatus();

  // Clamping makes a step past either end do nothing: back from 0 stays at 0, and forward from 3
  // stays at 3.
  const move = (step: 1 | -1) => setScene(clamp(scene + step, 0, LAST_SCENE));
  const isManual = isMotionReduced || isReadAloud;
  // A pause, a held finger, the background or manual mode is each enough to stop the timer. The
  // hook keeps the time already spent, so a scene stopped at 5 of its 8 seconds has 3 left.
  const progress = useSceneProgress({
    scene,
    isManual,
    isRunning: !isManual && !isPaused && !isHeld && isForeground,
    // When the last scene runs out, the clamp leaves the index as it is, so the tour rests there
    // until the user ends it.
    onEnd: () => move(1),
  });

  // Runs on mount and again if the source changes; moving between scenes doesn't record another
  // start.
  useEffect(() => {
    discoveryStore.getState().markDisplayed();
    trackCustomEvent('discovery_started', { source });
  }, [source]);
  // Going back to a scene records it again. Scenes count from 1 in analytics, but from 0 in the
  // state.
  useEffect(() => trackCustomEvent('discovery_scene', { source, scene: scene + 1 }), [source, scene]);

  // Both ways out pass through here, and the first one decides which outcome is recorded.
  const finish = (outcome: 'completed' | 'skipped') => {
    if (isFinished.current) return;
    isFinished.current = true;
    trackCustomEvent('discovery_finished', { source, outcome, scene: scene + 1 });
    onFinish();
  };

  // An index lookup may be undefined to the type checker, while the type of the list guarantees a
  // first entry to fall back on.
  const { titleKey, textKey } = scenes[scene] ?? scenes[0];
  // Turns the main button from moving on to finishing. It also gives the paragraph a longer label,
  // since the artwork with its three panels is hidden from screen readers.
  const isLast = scene === LAST_SCENE;
  // The last picture says more than the sentence below it.
  const spokenText = [
    `${t('discovery.scan.title')}. ${t('discovery.scan.choosePhoto')}. ${t('discovery.scan.body')}`,
    `${t('discovery.goal.title')}. ${t('discovery.goal.body')}`,
    `${t('discovery.games.title')}. ${t('discovery.games.body')}`,
  ].join(' ');
  // Shows what a press will do, not the current state.
  const PauseIcon = isPaused ? Play : Pause;

  return (
    <YStack flex={1} bg="background" pt={insets.top + 12} pb={insets.bottom + 12} gap="2">
      <YStack px="4" gap="2">
        <SceneBars scene={scene} progress={progress} />
        <XStack items="center" gap="2">
          <SizableText flex={1} fontSize="5" fontWeight="700">
            Vellumtrove
          </SizableText>
          {!isManual && (
            <Button
              circular
              variant="quiet"
              aria-label={t(isPaused ? 'discovery.play' : 'discovery.pause')}
              icon={<PauseIcon size={20} color={theme.color.val} />}
              onPress={() => setIsPaused(!isPaused)}
            />
          )}
          <Button variant="quiet" mr={-14} onPress={() => finish('skipped')}>
            {t('discovery.skip')}
          </Button>
        </XStack>
      </YStack>

      <ScrollView
        contentContainerStyle={{ flexGrow: 1, justifyContent: 'center' }}
        showsVerticalScrollIndicator={false}
      >
        <YStack position="relative" items="center">
          <DiscoveryArtwork scene={scene} progress={progress} />
          <TouchZones onMove={move} onHold={setIsHeld} />
        </YStack>
        <YStack px="5" pt="4" gap="1-5" maxW={480} self="center" aria-live="polite">
          <Heading level={1} text="center">
            {t(titleKey)}
          </Heading>
          <Paragraph minH={48} color="textMuted" text="center" aria-label={isLast ? spokenText : undefined}>
            {t(textKey)}
          </Paragraph>
        </YStack>
      </ScrollView>

      <XStack px="4" gap="2-5" items="center">
        <Button
          circular
          size="lg"
          aria-label={t('discovery.previous')}
          icon={<ChevronLeft size={22} color={theme.color.val} />}
          disabled={scene === 0}

          onPress={() => move(-1)}
        />
        <Button
          flex={1}
          size="lg"
          theme="active"
          iconAfter={isLast ? undefined : ChevronRight}
          onPress={() => (isLast ? finish('completed') : move(1))}
        >
          {t(isLast ? 'discovery.start' : 'discovery.next')}
        </Button>
      </XStack>
    </YStack>
  );
}
