/*
 * Narrows the list of sections by the route's parameter and draws what is left in one scrolling
 * column, each under its title. The bar with the theme picker stays outside the scroll view, so
 * colours can be switched at any position.
 */
import { useLocalSearchParams } from 'expo-router';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView, XStack, YStack } from 'tamagui';
import { BackButton } from '@/ui/layout/BackButton';
import { Heading } from '@/ui/text/Heading';
import { gallerySections } from './sections';
import { ThemePicker } from './ThemePicker';

/**
 * Every shared component in its states, on one page: for whoever builds with them, and for screenshots.
 * "?section=toast" shows only the sections whose title holds that word.
 */
export default function GalleryPage() {
  const insets = useSafeAreaInsets();
  const { section = '' } = useLocalSearchParams<{ section?: string }>();
  // Case doesn't count, and part of a word is enough: "TOA" finds a title with "Toast" in it. A
  // word that no title holds leaves just the bar. Titles also serve as keys, so two sections must
  // not share one.
  const shown = gallerySections.filter(({ title }) => title.toLowerCase().includes(section.toLowerCase()));

  // Each render function is renamed to Section because JSX takes a lower-case name for a built-in
  // element.
  return (
    <YStack flex={1} backgroundColor="background" style={{ paddingTop: insets.top }}>
      <XStack alignItems="center" gap="2" padding="2" borderBottomWidth={1} borderColor="borderMuted">
        <BackButton />
        <Heading level={1} fontSize="5" flex={1}>
          Gallery
        </Heading>
        <ThemePicker />
      </XStack>
      <ScrollView flex={1} keyboardShouldPersistTaps="handled">
        <YStack gap="6" padding="4" style={{ paddingBottom: insets.bottom + 48 }}>
          {shown.map(({ title, render: Section }) => (
            <YStack key={title} gap="3">
              <Heading level={2} fontSize="2" color="textMuted">
                {title}
              </Heading>
              <Section />
            </YStack>
          ))}
        </YStack>
      </ScrollView>
    </YStack>
  );
}
