export type MarkdownLine = { kind: 'blank' | 'h1' | 'h2' | 'h3' | 'bullet' | 'body'; text: string };

const MARKS = [
  ['### ', 'h3'],
  ['## ', 'h2'],
  ['# ', 'h1'],
  ['- ', 'bullet'],
  ['* ', 'bullet'],
] as const;

/** The little Markdown that patch notes use: three sizes of heading, and bullets. All else stays as it is written. */
export function parseMarkdownLines(content: string): MarkdownLine[] {
  return content.split('\n').map((line) => {
    const trimmed = line.trim();
    if (!trimmed) return { kind: 'blank', text: '' };
    const found = MARKS.find(([mark]) => trimmed.startsWith(mark));
    return found ? { kind: found[1], text: trimmed.slice(found[0].length) } : { kind: 'body', text: line };
  });
}
