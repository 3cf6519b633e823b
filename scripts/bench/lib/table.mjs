/** @typedef {{ figure: string, value: number, unit?: string, limit?: number }} Row */

const formatAmount = (amount, unit) =>
  [amount.toLocaleString('en', { maximumFractionDigits: amount < 10 ? 2 : 0 }), unit].filter(Boolean).join(' ');

/** @param {{ title: string, rows: Row[] }[]} sections */
export function formatTable(sections) {
  const width = Math.max(0, ...sections.flatMap(({ rows }) => rows.map(({ figure }) => figure.length)));
  const line = (figure, value, limit) => `  ${figure.padEnd(width)}${value.padStart(12)}${limit.padStart(12)}`;
  const formatRow = ({ figure, value, unit, limit }) => {
    const limitText = limit === undefined ? '' : formatAmount(limit, unit);
    // The median of no frames, or nothing divided by nothing.
    if (value === undefined || Number.isNaN(value)) return `${line(figure, '', limitText)}  NOT MEASURED`;
    return line(figure, formatAmount(value, unit), limitText).trimEnd() + (value > limit ? '  OVER' : '');
  };
  return [line('', 'value', 'limit'), ...sections.flatMap(({ title, rows }) => [title, ...rows.map(formatRow)])].join(
    '\n',
  );
}
