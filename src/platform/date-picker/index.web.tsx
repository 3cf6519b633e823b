import { type CSSProperties, useLayoutEffect, useRef, useState } from 'react';
import { CalendarGrid } from './CalendarGrid.web';
import { MonthBar } from './MonthBar.web';
import type { DatePickerDialogProps } from './types';

export type { DatePickerDialogProps } from './types';

/** Shows a calendar over the page for as long as it is mounted. */
export function DatePickerDialog({
  value,
  locale,
  themeVariant,
  colors,
  label,
  confirmLabel,
  cancelLabel,
  onConfirm,
  onDismiss,
}: DatePickerDialogProps) {
  const [day, setDay] = useState(value);
  const dialog = useRef<HTMLDialogElement>(null);

  // In the layout phase, since the browser gives the focus back only if the dialog closes before it is removed.
  useLayoutEffect(() => {
    const element = dialog.current;
    if (!element) return;
    // The browser's own modal: above every sheet, with the focus kept inside.
    element.showModal();
    element.querySelector<HTMLElement>('[aria-pressed=true]')?.focus();
    return () => element.close();
  }, []);

  return (
    <dialog
      ref={dialog}
      aria-label={label}
      style={{ ...styles.screen, colorScheme: themeVariant }}
      onCancel={onDismiss}
      onClick={(event) => {
        if (event.target === event.currentTarget) onDismiss();
      }}
    >
      <div style={{ ...styles.card, backgroundColor: colors.background, color: colors.text }}>
        <p aria-live="polite" style={styles.title}>
          {day.toLocaleDateString(locale, { weekday: 'short', day: 'numeric', month: 'long', year: 'numeric' })}
        </p>
        <MonthBar day={day} locale={locale} colors={colors} onChange={setDay} />
        <CalendarGrid day={day} locale={locale} colors={colors} onChange={setDay} />
        <div style={styles.actions}>
          <button type="button" style={{ ...styles.action, color: colors.accent }} onClick={onDismiss}>
            {cancelLabel}
          </button>
          <button type="button" style={{ ...styles.action, color: colors.accent }} onClick={() => onConfirm(day)}>
            {confirmLabel}
          </button>
        </div>
      </div>
    </dialog>
  );
}

const styles = {
  screen: {
    boxSizing: 'border-box',
    width: '100vw',
    height: '100dvh',
    maxWidth: 'none',
    maxHeight: 'none',
    padding: 12,
    border: 0,
    display: 'grid',
    placeItems: 'center',
    overflow: 'auto',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    fontFamily: 'Inter, system-ui, sans-serif',
  },
  card: { width: 308, padding: 14, borderRadius: 16 },
  title: { margin: '6px 8px 10px', fontSize: 18, fontWeight: 700 },
  actions: { display: 'flex', justifyContent: 'flex-end', gap: 4, marginTop: 8 },
  action: {
    minHeight: 44,
    padding: '0 14px',
    border: 0,
    borderRadius: 10,
    background: 'transparent',
    font: 'inherit',
    fontSize: 15,
    fontWeight: 700,
    cursor: 'pointer',
  },
} satisfies Record<string, CSSProperties>;
