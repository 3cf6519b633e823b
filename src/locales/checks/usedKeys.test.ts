/*
 * Searches the sources outside of `locales`, without the tests, for text keys and compares them
 * with the English texts. The files are read once, while the module loads, and what is found stays
 * paired with its file so that a failure shows where to look.
 */
import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { resources } from '@/locales/resources';
import { flattenTexts } from './flatten';
import { rules } from './rules';
import { findDottedNames, findUsedKeys } from './usedKeys';

const src = join(__dirname, '../..');
const files = globSync('**/*.{ts,tsx}', { cwd: src })
  .filter((file) => !/\.test\.|^locales/.test(file))
  .map((file) => ({ file, source: readFileSync(join(src, file), 'utf8'), isTsx: file.endsWith('x') }));
const used = files.flatMap(({ file, source, isTsx }) => findUsedKeys(source, isTsx).map((key) => ({ file, key })));

const known = new Set(flattenTexts(resources.en).keys());

function isKnown(key: string): boolean {
  if (!key.includes('*')) return known.has(key);
  // Escaping comes first, or it would spoil the inserted ".+". "countries.*" thus matches any key
  // that starts with "countries." and goes on.
  const pattern = new RegExp(`^${key.replace(/[^\w*]/g, '\\$&').replaceAll('*', '.+')}$`);
  return [...known].some((candidate) => pattern.test(candidate));
}

/** The first two names of a key. One doesn't tell a key: "photocard.read" is a right, "chat.connected" an event. */
function getInnerGroup(key: string): string {
  // "artist.hero.albumsCount" gives "artist.hero"; a key of only two names gives an empty string,
  // which is kept out of the groups.
  return /^\w+\.\w+(?=\.)/.exec(key)?.[0] ?? '';
}

it('looks up only texts that exist', () => {
  expect(used.filter(({ key }) => !isKnown(key))).toEqual([]);
});

it('returns and lists only keys of texts that exist', () => {
  const groups = new Set([...known].map(getInnerGroup).filter(Boolean));
  const isGroup = (name: string) => [...known].some((key) => key.startsWith(`${name}.`));
  const names = files.flatMap(({ file, source, isTsx }) =>
    findDottedNames(source, isTsx).map((key) => ({ file, key })),
  );
  // A name counts as a key only if it shares its first two names with a known text. The name of a
  // whole group is left out, since it has no text itself.
  const keys = names.filter(({ key }) => groups.has(getInnerGroup(key)) && !isGroup(key));
  expect(keys.filter(({ key }) => !isKnown(key))).toEqual([]);
});

it('shows no text that some language leaves to English', () => {
  const lacking = new Set(Object.values(rules).flatMap(({ missing }) => missing));
  expect(used.filter(({ key }) => lacking.has(key))).toEqual([]);
});
