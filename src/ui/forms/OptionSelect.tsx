/*
 * Joins a trigger styled like the other form controls with a list of options that is shown in a
 * sheet. The value belongs to the caller: a pressed option goes out through `onChange`, and the
 * trigger changes when the new value comes back. The text, the mark and the spoken value of the
 * trigger are all derived from the option that matches the value.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { type ReactElement, useId } from 'react';
import { Keyboard } from 'react-native';
import { Select, SizableText, useTheme, XStack } from 'tamagui';
import { formControlStyle } from './formControlStyle';
import { SelectAdaptSheet } from './SelectAdaptSheet';
import { getSpokenValueProps } from './spokenValue';

/**
 * The type of the values is carried through to `onChange`, so a caller with a union of strings
 * gets that union back and not a plain string.
 */
interface Option<Value extends string> {
  /**
   * Also serves as the key of the row, so it has to be unique among the options.
   */
  value: Value;
  label: string;
  /** Stands before the label, for example a flag or a colour. */
  mark?: ReactElement;
}

interface OptionSelectProps<Value extends string> {
  /**
   * Names the trigger, the sheet and the list alike.
   */
  ariaLabel: string;
  /** The empty text when nothing is chosen. */
  value: Value | '';
  /**
   * Listed in the order given.
   */
  options: readonly Option<Value>[];
  /**
   * The select reports a plain string, which is cast to `Value`. That holds because each row takes
   * its value from `options`.
   */
  onChange: (value: Value) => void;
  /** Shown when no option has the value. */
  placeholder?: string;
  /**
   * Blocks the trigger and fades it to half opacity.
   */
  disabled?: boolean;
  /** The height of the sheet of options, in percent of the screen. */
  sheetHeight?: number;
  /**
   * Draws a grab bar at the top of the sheet. Dragging is switched off there, so the bar does not
   * move it.
   */
  showHandle?: boolean;
  /** For a place that has a frame already, such as a row of settings. */
  frameless?: boolean;
}

/**
 * Spread after the shared frame, so it replaces these three entries and keeps the rest. The border
 * turns transparent but keeps its width of 1, and the height of at least 48 stays.
 */
const framelessStyle = { borderColor: 'transparent', backgroundColor: 'transparent', paddingHorizontal: '2' } as const;

/** A form field for one of a few options, which it lists in a sheet. */
export function OptionSelect<Value extends string>({
  ariaLabel,
  value,
  options,
  onChange,
  placeholder,
  disabled = false,
  sheetHeight = 50,
  showHandle,
  frameless = false,
}: OptionSelectProps<Value>) {
  const theme = useTheme();
  // Connects the trigger to the list it controls; each select gets its own.
  const listId = useId();
  // Undefined when nothing is chosen or when the value is missing from the options. The trigger
  // then falls back to the placeholder, in the paler colour and without a mark.
  const chosen = options.find((option) => option.value === value);

  return (
    <Select
      value={value}
      onValueChange={(next: string) => onChange(next as Value)}
      onOpenChange={(isOpen) => {
        // The sheet comes up from the bottom, where an open keyboard would be in its way. Nothing
        // needs doing on closing.
        if (isOpen) Keyboard.dismiss();
      }}
    >
      <Select.Trigger
        {...formControlStyle}
        {...(frameless && framelessStyle)}
        flex={1}
        aria-label={ariaLabel}
        {...getSpokenValueProps(chosen?.label ?? placeholder)}
        aria-controls={listId}
        aria-disabled={disabled}
        disabled={disabled}
        opacity={disabled ? 0.5 : 1}
      >
        <XStack
          flex={1}
          minWidth={0}
          alignItems="center"
          justifyContent={frameless ? 'flex-end' : 'flex-start'}
          gap="2"
        >
          {chosen?.mark}
          <SizableText
            size={frameless ? '4' : '5'}
            flexShrink={1}
            numberOfLines={1}
            color={chosen ? 'color' : 'textPlaceholder'}
          >
            {chosen?.label ?? placeholder}
          </SizableText>
        </XStack>
        <Select.Icon>
          <ChevronDown size={18} color={theme.textMuted.val} />
        </Select.Icon>
      </Select.Trigger>
      <SelectAdaptSheet label={ariaLabel} snapPoints={[sheetHeight]} showHandle={showHandle} />
      <Select.Content>
        <Select.Viewport id={listId} aria-label={ariaLabel}>
          <Select.Group>
            {options.map((option) => (
              <Select.Item key={option.value} value={option.value} minHeight={48} borderRadius="4">
                <XStack flex={1} alignItems="center" gap="3">
                  {option.mark}
                  <Select.ItemText fontFamily="body" fontSize="5">
                    {option.label}
                  </Select.ItemText>
                </XStack>
                <Select.ItemIndicator>
                  <Check size={18} color={theme.primary.val} />
                </Select.ItemIndicator>
              </Select.Item>
            ))}
          </Select.Group>
        </Select.Viewport>
      </Select.Content>
    </Select>
  );
}
