import { useRouter } from 'expo-router';
import { type ComponentRef, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Paragraph, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { SampleCard } from '@/features/engagement/tour/SampleCard';
import { Button } from '@/ui/forms/Button';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { Heading } from '@/ui/text/Heading';

const slides = [
  { titleKey: 'welcomeScreen.slides.1.title', descriptionKey: 'welcomeScreen.slides.1.description' },
  { titleKey: 'welcomeScreen.slides.2.title', descriptionKey: 'welcomeScreen.slides.2.description' },
  { titleKey: 'welcomeScreen.slides.3.title', descriptionKey: 'welcomeScreen.slides.3.description' },
];

/** Three slides that lead to the artist selection. */
export function WelcomePage() {
  const { t } = useAppTranslation();
  const router = useRouter();
  const insets = useSafeAreaInsets();
  const { width } = useScreenSize();
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const [current, setCurrent] = useState(0);
  const isLast = current === slides.length - 1;

  const goOn = () => {
    if (isLast) router.push(routes.artistSelection());
    else list.current?.scrollTo({ x: (current + 1) * width, animated: true });
  };

  return (
    <YStack flex={1} bg="background" pt={insets.top} pb={insets.bottom + 20} gap="5">
      <ScrollView
        ref={list}
        tabIndex={0}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setCurrent(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {slides.map(({ titleKey, descriptionKey }, index) => (
          <YStack key={titleKey} flexGrow={1} width={width} px={20} items="center" justify="center" gap="3">
            <View pb="5">
              <SampleCard index={index} width={150} />
            </View>
            <Heading level={1} text="center">
              {t(titleKey)}
            </Heading>
            <Paragraph opacity={0.7} text="center">
              {t(descriptionKey)}
            </Paragraph>
          </YStack>
        ))}
      </ScrollView>
      <XStack justify="center" gap="2">
        {slides.map(({ titleKey }, index) => (
          <View key={titleKey} width={8} height={8} rounded={4} bg="color" opacity={index === current ? 1 : 0.3} />
        ))}
      </XStack>
      <Button mx="4" size="lg" theme="active" onPress={goOn}>
        {t(isLast ? 'start' : 'next')}
      </Button>
    </YStack>
  );
}
