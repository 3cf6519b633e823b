/*
 * Holds a slide's place while its card loads: a back button above an empty frame, with a spinner
 * added after a short wait. The frame is sized from the screen alone, since no picture size is
 * known yet. It is announced as a busy status from the start, so the spinner is only for the eye.
 */
import { useEffect, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { computePhotocardFrameSize } from '@/features/photocards/frameSize';
import { BackButton } from '@/ui/layout/BackButton';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { AppSpinner } from '@/ui/states/AppSpinner';

/** Most cards are there sooner: a spinner would only flash. */
const PATIENCE_MS = 300;

/** A slide whose card is on its way, with an empty frame in its place. */
export function LoadingSlide() {
  const { t } = useAppTranslation();
  const insets = useSafeAreaInsets();
  const { width: screenWidth, height: screenHeight } = useScreenSize();
  // Turns true once and never back; a new mount starts the wait again.
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    // The third argument is passed on to the setter, so this calls `setIsSlow(true)`.
    const timer = setTimeout(setIsSlow, PATIENCE_MS, true);
    // A card that arrives within 300 ms unmounts the slide, and the timer must go with it.
    return () => clearTimeout(timer);
  }, []);

  return (
    <YStack flex={1} pt={insets.top}>
      <XStack minH={56} items="center" px="1">
        <BackButton />
      </XStack>
      <View
        role="status"
        aria-busy
        aria-label={t('loading')}
        style={computePhotocardFrameSize({ screenWidth, screenHeight })}
        mt="2"
        self="center"
        items="center"
        justify="center"
        rounded="5"
        bg="surfaceMuted"
      >
        {isSlow ? <AppSpinner size="large" aria-hidden /> : null}
      </View>
    </YStack>
  );
}
