import { SizableText, XStack } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';

export interface SegmentedTab<Value extends string> {
  value: Value;
  label: string;
  count?: number | string;
}

interface SegmentedTabsProps<Value extends string> {
  tabs: readonly SegmentedTab<Value>[];
  value: Value;
  /** Not called for the tab that is already shown. */
  onChange: (value: Value) => void;
  /** What the tabs divide, for screen readers. */
  ariaLabel?: string;
}

/** With more tabs than this, a phone has no room for counts beside the labels: they go below. */
const MAX_TABS_WITH_COUNT_BESIDE = 2;
const MAX_TABS_IN_FULL_SIZE = 3;
/** A pair of unequal tabs looks lopsided. Just under half, so that rounding never sends the second to a new row. */
const HALF = '49.5%';

/** Switches between a few views of one screen. No label is ever cut: tabs share the width by need, or take a second row. */
export function SegmentedTabs<Value extends string>({ tabs, value, onChange, ariaLabel }: SegmentedTabsProps<Value>) {
  const isCountBelow = tabs.length > MAX_TABS_WITH_COUNT_BESIDE;
  const isTight = tabs.length > MAX_TABS_IN_FULL_SIZE;
  return (
    <XStack role="tablist" aria-label={ariaLabel} flexWrap="wrap" p={2} rounded="4" bg="surfaceMuted">
      {tabs.map((tab) => {
        const isSelected = tab.value === value;
        return (
          <BareButton
            key={tab.value}
            role="tab"
            aria-selected={isSelected}
            grow={1}
            minW={tabs.length === 2 ? HALF : undefined}
            maxW="100%"
            minH={44}
            flexDirection={isCountBelow ? 'column' : 'row'}
            gap={isCountBelow ? 0 : '1-5'}
            px={isTight ? 2 : 6}
            rounded="3"
            borderWidth={1}
            borderColor={isSelected ? 'borderMuted' : 'transparent'}
            bg={isSelected ? 'background' : 'transparent'}
            onPress={() => {
              if (!isSelected) onChange(tab.value);
            }}
          >
            <SizableText
              size={isTight ? '2' : '3'}
              lineHeight="18px"
              fontWeight="600"
              color={isSelected ? 'color' : 'textMuted'}
            >
              {tab.label}
            </SizableText>
            {tab.count === undefined ? null : (
              <SizableText size="2" lineHeight="16px" color={isSelected ? 'primary' : 'textMuted'}>
                {tab.count}
              </SizableText>
            )}
          </BareButton>
        );
      })}
    </XStack>
  );
}
