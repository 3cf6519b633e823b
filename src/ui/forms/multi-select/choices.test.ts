/*
 * Checks the rules for choosing, removing and locking records on plain arrays, without drawing
 * anything. Each case of the table goes through both `isOptionDisabled` and `toggleChoice`, and
 * expects a disabled row and a refused press to go together.
 */
import { isOptionDisabled, removeChoice, toggleChoice } from './choices';
import type { SelectOption } from './selectOption';

const a: SelectOption = { id: 'a', name: 'A' };
const b: SelectOption = { id: 'b', name: 'B' };
/**
 * Has the id of `a`, so the two are one record that differs only in its lock.
 */
const locked: SelectOption = { ...a, removalDisabled: true };

test('choosing appends, choosing again removes', () => {
  expect(toggleChoice([b], a)).toEqual([b, a]);
  // The renamed copy still counts as chosen, because only ids are compared.
  expect(toggleChoice([b, a], { ...b, name: 'Renamed' })).toEqual([a]);
});

test.each([
  { name: 'a full list takes no more', values: [a], option: b, maxSelections: 1, isDisabled: true },
  { name: 'a chosen record leaves a full list', values: [a], option: a, maxSelections: 1, isDisabled: false },
  { name: 'a limit of 0 allows nothing', values: [], option: a, maxSelections: 0, isDisabled: true },
  { name: 'a disabled option that is chosen can go', values: [a], option: { ...a, disabled: true }, isDisabled: false },
  { name: 'the lock of the chosen record holds', values: [locked], option: a, isDisabled: true },
  {
    name: 'the chosen record wins over the lock of the option',
    values: [{ ...a, removalDisabled: false }],
    option: locked,
    isDisabled: false,
  },
])('$name', ({ values, option, maxSelections, isDisabled }) => {
  expect(isOptionDisabled(values, option, maxSelections)).toBe(isDisabled);
  // Null means refused. An empty array is a valid result: taking `a` out of `[a]` gives `[]`, even
  // with a limit of 1.
  expect(toggleChoice(values, option, maxSelections) === null).toBe(isDisabled);
});

test('a locked record stays', () => {
  expect(removeChoice([locked, b], 'a')).toBeNull();
  expect(removeChoice([locked, b], 'b')).toEqual([locked]);
});
