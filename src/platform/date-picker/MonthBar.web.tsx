import type { CSSProperties } from 'react';
import { moveToMonth } from './calendarMonth.web';
import type { DatePickerColors } from './types';

const MONTHS = Array.from({ length: 12 }, (_, month) => month);
const FIRST_YEAR = 1900;
const YEARS_AHEAD = 10;

interface MonthBarProps {
  day: Date;
  locale: string;
  colors: DatePickerColors;
  onChange: (day: Date) => void;
}

/** Chooses month and year directly, since a birthday may lie hundreds of months back, or steps by one month. */
export function MonthBar({ day, locale, colors, onChange }: MonthBarProps) {
  const year = day.getFullYear();
  const month = day.getMonth();
  const select = { ...styles.control, ...styles.select, color: colors.text, backgroundColor: colors.background };

  return (
    <div style={styles.bar}>
      <MonthStep
        symbol="‹"
        day={moveToMonth(day, year, month - 1)}
        locale={locale}
        colors={colors}
        onChange={onChange}
      />
      <select
        aria-label={getPartName('month', locale)}
        style={select}
        value={month}
        onChange={(event) => onChange(moveToMonth(day, year, Number(event.target.value)))}
      >
        {MONTHS.map((value) => (
          <option key={value} value={value}>
            {new Date(2000, value).toLocaleDateString(locale, { month: 'long' })}
          </option>
        ))}
      </select>
      <select
        aria-label={getPartName('year', locale)}
        style={select}
        value={year}
        onChange={(event) => onChange(moveToMonth(day, Number(event.target.value), month))}
      >
        {getYears(year).map((value) => (
          <option key={value}>{value}</option>
        ))}
      </select>
      <MonthStep
        symbol="›"
        day={moveToMonth(day, year, month + 1)}
        locale={locale}
        colors={colors}
        onChange={onChange}
      />
    </div>
  );
}

function MonthStep({ symbol, day, locale, colors, onChange }: MonthBarProps & { symbol: string }) {
  return (
    <button
      type="button"
      aria-label={day.toLocaleDateString(locale, { month: 'long', year: 'numeric' })}
      style={{ ...styles.control, ...styles.step, color: colors.text }}
      onClick={() => onChange(day)}
    >
      {symbol}
    </button>
  );
}

/** The browser knows the words "month" and "year" in every language. */
function getPartName(part: 'month' | 'year', locale: string): string | undefined {
  return new Intl.DisplayNames(locale, { type: 'dateTimeField' }).of(part);
}

function getYears(shownYear: number): number[] {
  const first = Math.min(FIRST_YEAR, shownYear);
  const last = Math.max(new Date().getFullYear() + YEARS_AHEAD, shownYear);
  return Array.from({ length: last - first + 1 }, (_, index) => last - index);
}

const styles = {
  bar: { display: 'flex', justifyContent: 'space-between', alignItems: 'center' },
  control: {
    height: 44,
    border: 0,
    borderRadius: 10,
    background: 'transparent',
    font: 'inherit',
    cursor: 'pointer',
  },
  select: { minWidth: 0, fontSize: 15, fontWeight: 600 },
  step: { width: 44, fontSize: 26, lineHeight: 1 },
} satisfies Record<string, CSSProperties>;
