/*
 * Collects the country codes without a flag, so that a failure names them.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Country } from '@/domain/countries';
import { flags } from './flags';

test('every country has a flag', () => {
  assert.deepEqual(
    Object.keys(Country).filter((code) => !flags[code]),
    [],
  );
});
