import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { resources } from '@/locales/resources';

import { flattenTexts } from './flatten';
import screenDefaults from './screenDefaults.json';
import { findUsedKeys } from './usedKeys';

const src = join(__dirname, '../..');
const files = globSync('**/*.{ts,tsx}', { cwd: src }).filter((file) => !/\.test\.|^locales/.test(file));
const used = files.flatMap((file) => {
  const source = readFileSync(join(src, file), 'utf8');
  return findUsedKeys(source, file.endsWith('x')).map((use) => ({ file, ...use }));
});

/** Texts that no language holds: the screen brings them along, and they are English everywhere. */
const defaults = new Map(Object.entries(screenDefaults));
const known = new Set([...flattenTexts(resources.en).keys(), ...defaults.keys()]);

function isKnown(key: string): boolean {
  if (!key.includes('*')) return known.has(key);
  const pattern = new RegExp(`^${key.split('*').map(RegExp.escape).join('.+')}$`);
  return [...known].some((candidate) => pattern.test(candidate));
}

it('looks up only texts that exist', () => {
  expect(used.filter(({ key }) => !isKnown(key))).toEqual([]);
});

it('brings along the texts that no language holds', () => {
  const lookups = used.filter(({ key, isLookup }) => isLookup && defaults.has(key));
  expect(lookups.filter(({ key, defaultText }) => defaultText !== defaults.get(key))).toEqual([]);
});
