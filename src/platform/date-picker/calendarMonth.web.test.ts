import { getFirstWeekday, getMonthDays, getWeekColumn, moveDays, moveToMonth } from './calendarMonth.web';

test('a month has its own days, each in the column of its weekday', () => {
  const days = getMonthDays(new Date(2024, 1, 10));
  expect(days).toHaveLength(29);
  // 1 February 2024 was a Thursday.
  expect(getWeekColumn(days[0]!, 1)).toBe(4);
  expect(getWeekColumn(days[0]!, 7)).toBe(5);
});

test('a shorter month ends the day earlier, also across the year', () => {
  expect(moveToMonth(new Date(2024, 0, 31), 2024, 1)).toEqual(new Date(2024, 1, 29));
  expect(moveToMonth(new Date(2024, 0, 31), 2024, -1)).toEqual(new Date(2023, 11, 31));
  expect(moveDays(new Date(2024, 11, 31), 1)).toEqual(new Date(2025, 0, 1));
});

test('the week begins as the locale has it', () => {
  expect(getFirstWeekday('en-US')).toBe(7);
  expect(getFirstWeekday('de-DE')).toBe(1);
});
