import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';
import Animated, { FadeInDown, FadeOutDown } from 'react-native-reanimated';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { dismissToast, type ShownToast } from './toastStack';

const MINIMUM_SECONDS_WITH_MESSAGE = 4;

export function Toast({ toast }: { toast: ShownToast }) {
  const { id, title, message, preset, duration } = toast;
  const theme = useTheme();

  useEffect(() => {
    const seconds = message ? Math.max(duration, MINIMUM_SECONDS_WITH_MESSAGE) : duration;
    const timer = setTimeout(() => dismissToast(id), seconds * 1000);
    return () => clearTimeout(timer);
  }, [duration, id, message]);

  useEffect(() => {
    AccessibilityInfo.announceForAccessibility(message ? `${title}. ${message}` : title);
  }, [message, title]);

  return (
    <Animated.View
      entering={FadeInDown.duration(180)}
      exiting={FadeOutDown.duration(140)}
      style={{ width: '100%', maxWidth: 440 }}
    >
      <XStack
        pointerEvents="auto"
        items="center"
        gap="2-5"
        px="3-5"
        py="2-5"
        minH={52}
        rounded="6"
        bg="surfaceSubtle"
        borderWidth={1}
        borderColor="borderMuted"
        boxShadow="0 6px 20px shadowColor"
        onPress={() => dismissToast(id)}
      >
        {preset === 'done' && <CircleCheck size={22} color={theme.success?.val} />}
        {preset === 'error' && <CircleX size={22} color={theme.danger?.val} />}
        <YStack flex={1}>
          <SizableText fontWeight="600" lineHeight="20px">
            {title}
          </SizableText>
          {message ? (
            <SizableText fontSize="3" lineHeight="18px" color="textMuted">
              {message}
            </SizableText>
          ) : null}
        </YStack>
      </XStack>
    </Animated.View>
  );
}
