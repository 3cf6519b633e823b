/*
 * Builds a controlled dropdown on Tamagui's Select, with a mark beside each label. The caller owns
 * the value: the trigger looks up the option that matches it, and picking an item only calls
 * `onChange`, so the trigger follows once the caller passes the new value back.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import type { ReactElement } from 'react';
import { Select, SizableText, useTheme, XStack } from 'tamagui';

import { SelectAdaptSheet } from '@/ui/forms/SelectAdaptSheet';

/**
 * Values have to be unique within a list, since they serve as React keys and the lookup of the
 * selected option takes the first match.
 */
export type PreferenceOption<Value extends string> = { value: Value; label: string; mark: ReactElement };

/**
 * One type parameter ties value, options and handler together, so a caller gets its own union back
 * and not a bare string.
 */
type OptionSelectProps<Value extends string> = {
  ariaLabel: string;
  value: Value;
  options: readonly PreferenceOption<Value>[];
  onChange: (value: Value) => void;
  /** The height of the sheet of options, in percent of the screen. */
  sheetHeight: number;
  showHandle?: boolean;
};

/** A choice whose options each carry a mark of their own: a colour, a flag. */
export function OptionSelect<Value extends string>({
  ariaLabel,
  value,
  options,
  onChange,
  sheetHeight,
  showHandle,
}: OptionSelectProps<Value>) {
  // The icons need the raw colour, as they don't resolve Tamagui's tokens.
  const color = useTheme().color.val;
  // Undefined when no option has this value; the trigger then shows just the chevron.
  const selected = options.find((option) => option.value === value);

  return (
    <Select value={value} onValueChange={onChange}>
      <Select.Trigger aria-label={ariaLabel} flex={1}>
        <XStack flex={1} alignItems="center" gap="2">
          {selected?.mark}
          <SizableText size="4" numberOfLines={1}>
            {selected?.label}
          </SizableText>
        </XStack>
        <Select.Icon>
          <ChevronDown size={16} color={color} />
        </Select.Icon>
      </Select.Trigger>
      <SelectAdaptSheet snapPoints={[sheetHeight]} showHandle={showHandle} />
      <Select.Content>
        <Select.Viewport>
          <Select.Group>
            {options.map((option) => (
              <Select.Item key={option.value} value={option.value}>
                <XStack flex={1} alignItems="center" gap="3">
                  {option.mark}
                  <Select.ItemText>{option.label}</Select.ItemText>
                </XStack>
                <Select.ItemIndicator>
                  <Check size={16} color={color} />
                </Select.ItemIndicator>
              </Select.Item>
            ))}
          </Select.Group>
        </Select.Viewport>
      </Select.Content>
    </Select>
  );
}
