/*
 * Shows the switches, chips and segmented tabs in their typical states. These controls keep no
 * state of their own, so small sample components hold it and feed each change back. The exported
 * sections arrange the samples under titles.
 */
import Heart from 'lucide-react-native/icons/heart';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import { useState } from 'react';
import { SizableText, XStack, YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { AppSwitch } from './AppSwitch';
import { Chip } from './Chip';
import { type SegmentedTab, SegmentedTabs } from './SegmentedTabs';

/**
 * For chips whose press has nothing to change here.
 */
const noop = () => {};

/**
 * The label is both drawn and passed on for screen readers, because the switch itself draws no
 * text. The initial value is read once, at the first render.
 */
function SwitchSample({ label, isOn = false, disabled }: { label: string; isOn?: boolean; disabled?: boolean }) {
  const [checked, setChecked] = useState(isOn);
  return (
    <XStack items="center" justify="space-between" gap="3">
      <SizableText>{label}</SizableText>
      <AppSwitch ariaLabel={label} checked={checked} onCheckedChange={setChecked} disabled={disabled} />
    </XStack>
  );
}

/**
 * Covers the three kinds of chip. "Filters" has no selected value and is therefore a plain button,
 * "Owned" and "Wanted" are checkboxes, and "For trade" is a disabled checkbox that is off.
 */
function ChipsSample() {
  const [isOwned, setIsOwned] = useState(true);
  const [isWanted, setIsWanted] = useState(false);
  return (
    <XStack columnGap="2" flexWrap="wrap">
      <Chip label="Filters" icon={SlidersHorizontal} onPress={noop} />
      <Chip label="Owned" count={128} selected={isOwned} onPress={() => setIsOwned(!isOwned)} />
      <Chip label="Wanted" icon={Heart} count={7} selected={isWanted} onPress={() => setIsWanted(!isWanted)} />
      <Chip label="For trade" selected={false} disabled onPress={noop} />
    </XStack>
  );
}

/**
 * Labels double as values, so they must differ within one sample: the tabs use the value as React
 * key and to find the selected one.
 */
function TabsSample({ tabs }: { tabs: Omit<SegmentedTab<string>, 'value'>[] }) {
  // The first tab starts selected. An empty list falls back to the empty text.
  const [value, setValue] = useState(tabs[0]?.label ?? '');
  return <SegmentedTabs tabs={tabs.map((tab) => ({ ...tab, value: tab.label }))} value={value} onChange={setValue} />;
}

export const sections: GallerySection[] = [
  {
    title: 'Switches',
    render: () => (
      <YStack>
        <SwitchSample label="New messages" isOn />
        <SwitchSample label="Daily challenge" />
        <SwitchSample label="Can't be changed" isOn disabled />
      </YStack>
    ),
  },
  { title: 'Chips', render: ChipsSample },
  {
    title: 'Segmented tabs',
    // The number of tabs decides the layout. Two share the width equally with counts beside the
    // labels, three put counts below, and four get smaller text and less padding. The long German
    // labels show what happens when space runs short.
    render: () => (
      <YStack gap="3">
        <TabsSample
          tabs={[
            { label: 'Followers', count: 48 },
            { label: 'Following', count: 112 },
          ]}
        />
        <TabsSample tabs={[{ label: 'Cards' }, { label: 'Binders' }, { label: 'Goals' }]} />
        <TabsSample
          tabs={[
            { label: 'Eingegangen', count: 12 },
            { label: 'Gesendet', count: 0 },
            { label: 'Abgeschlossen', count: 1280 },
          ]}
        />
        <TabsSample
          tabs={[{ label: 'Sammlung' }, { label: 'Wunschliste' }, { label: 'Zum Tauschen' }, { label: 'Unterwegs' }]}
        />
      </YStack>
    ),
  },
];
