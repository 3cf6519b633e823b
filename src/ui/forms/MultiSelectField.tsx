/*
 * Shows the chosen records as chips in a form field and opens a searchable list below it. The
 * choice and the search text belong to the caller: a press on an option or a cross works out a new
 * list, hands it to `onSelect`, and shows up once the caller passes it back as `values`. The field
 * itself remembers just whether the dropdown is open. The loading state and the options pass
 * straight through to the list.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useId, useState } from 'react';
import { ScrollView, SizableText, styled, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { joinNames } from '@/domain/joinNames';
import { playSelectionHaptic } from '@/platform/haptics';
import { BareButton } from './BareButton';
import { Button } from './Button';
import { FieldLabel } from './FieldLabel';
import { formControlStyle } from './formControlStyle';
import { ChoiceChip } from './multi-select/ChoiceChip';
import { removeChoice, toggleChoice } from './multi-select/choices';
import { DropdownOptions, type DropdownOptionsProps } from './multi-select/DropdownOptions';
import type { SelectOption } from './multi-select/selectOption';
import { SearchField } from './SearchField';
import { getSpokenValueProps } from './spokenValue';

/** Chips keep the same distance from the frame on all sides. */
const CHIP_INSET = 7;

/** Lies behind the chips instead of around them, so that each is a control of its own. */
const FieldSurface = styled(BareButton, {
  ...formControlStyle,
  position: 'absolute',
  inset: 0,
});

/**
 * The button for it appears under the options while the dropdown is open and the search holds more
 * than spaces.
 */
export interface ProposeAction {
  label: string;
  /** Receives the trimmed search text. */
  onPress: (search: string) => void;
}

/**
 * Takes over the props of the option list, except the two that the field fills in itself: `search`
 * comes from `searchValue`, and `onToggle` from the field's own handling of a choice.
 */
export interface MultiSelectFieldProps extends Omit<DropdownOptionsProps, 'search' | 'onToggle'> {
  /** Title above the field; screen readers name the field by it. */
  label: string;
  /**
   * Stands in the field while nothing is chosen, and is then also spoken as its value.
   */
  placeholder: string;
  /** Receives the whole new list of chosen records after each change. */
  onSelect: (values: SelectOption[]) => void;
  /**
   * The caller must store what `onSearchChange` reports and pass it back here, or typing and the
   * clearing on opening have no effect.
   */
  searchValue: string;
  onSearchChange: (search: string) => void;
  /**
   * Keeps the dropdown from being opened and turns off the cross of every chip. A single record
   * can be protected by its own `removalDisabled` instead.
   */
  disabled?: boolean;
  /** Offers to propose a record that the search did not find. */
  proposeAction?: ProposeAction;
}

/**
 * A form field for several records, which the user finds in a searchable dropdown.
 * The caller holds the choice and the search text and loads the options; the field reports every change.
 */
export function MultiSelectField({
  label,
  values,
  placeholder,
  onSelect,
  searchValue,
  onSearchChange,
  disabled = false,
  proposeAction,
  ...dropdown
}: MultiSelectFieldProps) {
  const { t } = useAppTranslation();
  const [isOpen, setIsOpen] = useState(false);
  // Links the combobox to its dropdown for assistive technology. It is unique to each field, so
  // several can stand on one screen.
  const dropdownId = useId();
  // The icon comes from another library and takes a plain colour, not a theme token.
  const iconColor = useTheme().textMuted.val;

  // Runs for opening and closing alike. The search is emptied on opening, so that a text from last
  // time doesn't hide options; closing leaves it as it is.
  const toggleDropdown = () => {
    playSelectionHaptic();
    if (!isOpen) onSearchChange('');
    setIsOpen(!isOpen);
  };

  // Both ways of changing the choice end here: the cross of a chip and a press on an option. Null
  // means that there is no new list to report, so `onSelect` is not called, though the haptic has
  // played by then.
  const applyChange = (change: SelectOption[] | null) => {
    playSelectionHaptic();
    // An empty list is truthy, so removing the last record is still reported as []. A check of the
    // length would lose that change.
    if (change) onSelect(change);
  };

  // The same trimmed text decides whether the proposal is offered and is what it receives: "  New
  // Member " becomes "New Member", while a search of spaces alone becomes empty and shows no
  // button.
  const proposedName = searchValue.trim();

  // The surface comes first and is positioned absolutely, so the chips are drawn over it. Their
  // containers use "box-none" and the texts "none", which lets a press beside a cross fall through
  // to the surface and toggle the dropdown. One row of chips fits the common height exactly: 32
  // for the chip, 2 × 7 inset and 2 × 1 border make 48. More rows make the field grow.
  return (
    <YStack gap="1.5">
      <FieldLabel>{label}</FieldLabel>

      <View position="relative" aria-disabled={disabled} opacity={disabled ? 0.5 : 1}>
        <FieldSurface
          role="combobox"
          aria-label={label}
          {...getSpokenValueProps(joinNames(values) || placeholder)}
          aria-expanded={isOpen}
          aria-controls={dropdownId}
          aria-disabled={disabled}
          disabled={disabled}
          borderColor={isOpen ? 'primary' : 'borderMuted'}
          backgroundColor={disabled ? 'surfaceMuted' : 'surfaceSubtle press:surfaceMuted'}
          onPress={toggleDropdown}
        />
        <XStack
          position="relative"
          minHeight={formControlStyle.minHeight}
          borderWidth={formControlStyle.borderWidth}
          borderColor="transparent"
          alignItems="center"
          gap="2"
          paddingLeft={values.length > 0 ? CHIP_INSET : formControlStyle.paddingHorizontal}
          paddingRight={formControlStyle.paddingHorizontal}
          paddingVertical={CHIP_INSET}
          pointerEvents="box-none"
        >
          <XStack flex={1} minWidth={0} flexWrap="wrap" gap="1.5" pointerEvents="box-none">
            {values.length === 0 ? (
              <SizableText size="5" color="textPlaceholder" numberOfLines={1} pointerEvents="none">
                {placeholder}
              </SizableText>
            ) : null}
            {values.map((value) => (
              <ChoiceChip
                key={value.id}
                choice={value}
                isRemovable={!disabled && !value.removalDisabled}
                onRemove={(id) => applyChange(removeChoice(values, id))}
              />
            ))}
          </XStack>
          <View pointerEvents="none">
            <ChevronDown size={18} color={iconColor} />
          </View>
        </XStack>
      </View>

      {isOpen ? (
        <YStack
          id={dropdownId}
          maxHeight={280}
          overflow="hidden"
          borderWidth={1}
          borderColor="borderMuted"
          borderRadius="4"
          backgroundColor="surfaceSubtle"
        >
          <View borderBottomWidth={1} borderColor="borderMuted">
            <SearchField
              value={searchValue}
              onChangeText={onSearchChange}
              placeholder={t('multiSelect.searchPlaceholder')}
              borderWidth={0}
              outlineWidth={0}
              backgroundColor="transparent"
            />
          </View>
          <ScrollView maxHeight={200} nestedScrollEnabled keyboardShouldPersistTaps="handled">
            <DropdownOptions
              {...dropdown}
              values={values}
              search={searchValue}
              onToggle={(option) => applyChange(toggleChoice(values, option, dropdown.maxSelections))}
            />
            {proposeAction && proposedName ? (
              <Button variant="outlined" margin="2" onPress={() => proposeAction.onPress(proposedName)}>
                {proposeAction.label}
              </Button>
            ) : null}
          </ScrollView>
        </YStack>
      ) : null}
    </YStack>
  );
}
