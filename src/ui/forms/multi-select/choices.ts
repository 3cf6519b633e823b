import type { SelectOption } from './selectOption';

/** Whether no further record may be chosen. */
export function isLimitReached(values: readonly SelectOption[], maxSelections?: number): boolean {
  return maxSelections !== undefined && values.length >= maxSelections;
}

export function isChosen(values: readonly SelectOption[], option: SelectOption): boolean {
  return values.some(({ id }) => id === option.id);
}

/** Gives the values without the record, or null when it must stay. */
export function removeChoice(values: readonly SelectOption[], id: string): SelectOption[] | null {
  const isLocked = values.some((value) => value.id === id && value.removalDisabled);
  return isLocked ? null : values.filter((value) => value.id !== id);
}

/** Gives the values after a press on an option's row, or null when the press changes nothing. */
export function toggleChoice(
  values: readonly SelectOption[],
  option: SelectOption,
  maxSelections?: number,
): SelectOption[] | null {
  if (isChosen(values, option)) return removeChoice(values, option.id);
  return isLimitReached(values, maxSelections) ? null : [...values, option];
}

/** Whether an option's row takes no presses. What the chosen record says about removal wins over the option. */
export function isOptionDisabled(
  values: readonly SelectOption[],
  option: SelectOption,
  maxSelections?: number,
): boolean {
  const chosen = values.find(({ id }) => id === option.id);
  if (chosen) return chosen.removalDisabled ?? option.removalDisabled ?? false;
  return Boolean(option.disabled) || isLimitReached(values, maxSelections);
}
