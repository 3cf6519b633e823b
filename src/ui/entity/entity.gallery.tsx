/*
 * Shows the hero and the info cards with sample records, including names and values too long for
 * their room.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import Disc3 from 'lucide-react-native/icons/disc-3';
import { View, XStack, YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { formatDisplayLabel } from './displayLabel';
import { EntityHero } from './EntityHero';
import { EntityHeroTitle } from './EntityHeroTitle';
import { InfoCard } from './InfoCard';

/**
 * The lower stop is denser, 0.74 against 0.24, because the title lies at the bottom of the hero.
 */
const NIGHT_BLUE = ['rgba(7,10,24,0.24)', 'rgba(7,10,24,0.74)'];

function HeroExample({ title, hasImage }: { title: string; hasImage: boolean }) {
  return (
    <EntityHero image={hasImage ? <View flex={1} backgroundColor="purple7" /> : null} gradientColors={NIGHT_BLUE}>
      <YStack padding="4">
        <EntityHeroTitle>{title}</EntityHeroTitle>
      </YStack>
    </EntityHero>
  );
}

export const sections: GallerySection[] = [
  { title: 'Hero', render: () => <HeroExample title="Moonlit Arcade" hasImage /> },
  {
    title: 'Hero with a long name and no picture',
    // Without a picture the white title stands on the gradient alone, and the name is long enough
    // to try the shrinking.
    render: () => (
      <HeroExample title="The Second Anniversary Special Edition of the Moonlit Arcade Repackage" hasImage={false} />
    ),
  },
  {
    title: 'Info cards',
    // Two cards take 96% of the row and leave 4% for the gap; a third would need 144% and wraps.
    // The last card shows that label and value are each cut to one line.
    render: () => (
      <XStack flexWrap="wrap" gap="2">
        <InfoCard icon={CalendarDays} label="Release date" value="Mar 5, 2024" flexBasis="48%" />
        <InfoCard icon={Disc3} label="Type" value={formatDisplayLabel('deluxe_ost-edition')} flexBasis="48%" />
        <InfoCard
          icon={Disc3}
          label="Status"
          value="Complete"
          flexBasis="48%"
          backgroundColor="successBg"
          valueColor="successText"
        />
        <InfoCard icon={Disc3} label="A label that is too long" value="A value that is too long" flexBasis="48%" />
      </XStack>
    ),
  },
];
