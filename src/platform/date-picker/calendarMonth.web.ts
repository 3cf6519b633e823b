/** Gives the first day of the week in a locale: 1 is Monday, 7 is Sunday. */
export function getFirstWeekday(locale: string): number {
  const { getWeekInfo } = Intl.Locale.prototype as { getWeekInfo?: () => { firstDay: number } };
  return getWeekInfo?.call(new Intl.Locale(locale)).firstDay ?? 1;
}

/** Gives the column, from 1 to 7, in which a calendar shows the date. */
export function getWeekColumn(date: Date, firstWeekday: number): number {
  return ((date.getDay() - firstWeekday + 7) % 7) + 1;
}

/** Gives all days of the date's month. */
export function getMonthDays(date: Date): Date[] {
  const [year, month] = [date.getFullYear(), date.getMonth()];
  return Array.from({ length: getMonthLength(year, month) }, (_, index) => new Date(year, month, index + 1));
}

export function moveDays(date: Date, days: number): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);
}

/** Gives the same day of another month, or that month's last day when it is shorter. */
export function moveToMonth(date: Date, year: number, month: number): Date {
  return new Date(year, month, Math.min(date.getDate(), getMonthLength(year, month)));
}

function getMonthLength(year: number, month: number): number {
  return new Date(year, month + 1, 0).getDate();
}
