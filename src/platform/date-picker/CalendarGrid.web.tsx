import { type CSSProperties, type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { getFirstWeekday, getMonthDays, getWeekColumn, moveDays } from './calendarMonth.web';
import type { DatePickerColors } from './types';

const DAYS_BY_KEY: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -7, ArrowDown: 7 };

interface CalendarGridProps {
  day: Date;
  locale: string;
  colors: DatePickerColors;
  onChange: (day: Date) => void;
}

/** The days of the chosen day's month. The arrow keys move from day to day. */
export function CalendarGrid({ day, locale, colors, onChange }: CalendarGridProps) {
  const chosenButton = useRef<HTMLButtonElement>(null);
  const movedByKey = useRef(false);
  useEffect(() => {
    if (movedByKey.current) chosenButton.current?.focus();
    movedByKey.current = false;
  });

  const handleKeyDown = (event: KeyboardEvent) => {
    const days = DAYS_BY_KEY[event.key];
    if (days === undefined) return;
    event.preventDefault();
    movedByKey.current = true;
    onChange(moveDays(day, days));
  };

  const firstWeekday = getFirstWeekday(locale);
  const [today] = useState(() => new Date());
  const getDayStyle = (date: Date): CSSProperties => {
    if (isSameDay(date, day)) return { color: colors.accentText, backgroundColor: colors.accent, fontWeight: 700 };
    if (isSameDay(date, today)) return { color: colors.accent, fontWeight: 700 };
    return { color: colors.text };
  };

  return (
    <div onKeyDown={handleKeyDown}>
      <div aria-hidden style={{ ...styles.week, color: colors.mutedText }}>
        {getWeekdayNames(locale, firstWeekday).map((name) => (
          <span key={name} style={styles.weekday}>
            {name}
          </span>
        ))}
      </div>
      <div style={{ ...styles.week, ...styles.month }}>
        {getMonthDays(day).map((date) => (
          <button
            key={date.getDate()}
            ref={isSameDay(date, day) ? chosenButton : undefined}
            type="button"
            aria-label={date.toLocaleDateString(locale, { dateStyle: 'full' })}
            aria-pressed={isSameDay(date, day)}
            tabIndex={isSameDay(date, day) ? 0 : -1}
            style={{ ...styles.day, gridColumnStart: getWeekColumn(date, firstWeekday), ...getDayStyle(date) }}
            onClick={() => onChange(date)}
          >
            {date.getDate()}
          </button>
        ))}
      </div>
    </div>
  );
}

function isSameDay(a: Date, b: Date): boolean {
  return a.toDateString() === b.toDateString();
}

function getWeekdayNames(locale: string, firstWeekday: number): string[] {
  // January 2024 begins with a Monday, so its days 1 to 7 are the weekdays 1 to 7.
  return Array.from({ length: 7 }, (_, index) =>
    new Date(2024, 0, firstWeekday + index).toLocaleDateString(locale, { weekday: 'short' }),
  );
}

const styles = {
  week: { display: 'grid', gridTemplateColumns: 'repeat(7, 44px)' },
  weekday: { lineHeight: '28px', textAlign: 'center', fontSize: 12, fontWeight: 600 },
  // Room for six weeks, so that the dialog keeps its height from month to month.
  month: { gridTemplateRows: 'repeat(6, 44px)' },
  day: {
    width: 44,
    height: 44,
    padding: 0,
    border: 0,
    borderRadius: 22,
    background: 'transparent',
    font: 'inherit',
    fontSize: 15,
    cursor: 'pointer',
  },
} satisfies Record<string, CSSProperties>;
