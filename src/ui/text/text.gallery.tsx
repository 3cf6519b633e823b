/*
 * Sample data for a component gallery: two titled sections whose `render` functions draw the text
 * parts of this folder with fixed content, one for headings and notes, one for badges.
 */
import Check from 'lucide-react-native/icons/check';
import { XStack, YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { Badge } from './Badge';
import { Heading } from './Heading';
import { Note } from './Note';
import { PageTitle } from './PageTitle';
import { SectionHeader } from './SectionHeader';

/**
 * An `action` must have an `onPress`, so the samples pass one that does nothing.
 */
const noop = () => {};

export const sections: GallerySection[] = [
  {
    title: 'Headings',
    // The last header puts a long title beside an action: the title may shrink and wrap, while the
    // unbreakable gap keeps 1280 with its last word.
    render: () => (
      <YStack gap="2">
        <PageTitle title="A screen" subtitle="What it is for" />
        <Heading level={2}>A section</Heading>
        <Heading level={3}>A part of it</Heading>
        <Note>A quiet sentence that explains a control or a state.</Note>
        <SectionHeader title="Members" count={5} />
        <SectionHeader title="Albums" count={12} action={{ label: 'See all', onPress: noop }} />
        <SectionHeader
          title="Zuletzt hinzugefügte Photocards"
          count={1280}
          action={{ label: 'Alle anzeigen', onPress: noop }}
        />
      </YStack>
    ),
  },
  {
    title: 'Badges',
    // One badge for each tone; "Draft" names none and so shows `neutral`.
    render: () => (
      <XStack gap="2" flexWrap="wrap">
        <Badge label="Draft" />
        <Badge label={3} tone="accent" />
        <Badge label="Accepted" tone="success" icon={Check} />
        <Badge label="Pending" tone="warning" />
        <Badge label="Declined" tone="danger" />
        <Badge label="×2" tone="overlay" />
      </XStack>
    ),
  },
];
