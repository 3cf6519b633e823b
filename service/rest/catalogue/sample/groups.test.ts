import assert from 'node:assert/strict';
import { test } from 'node:test';
import { slugify } from '@/domain/slugify';
import { lookOf } from '../../../art/person/look';
import { groups } from './groups';

test('no two members of a group look alike', () => {
  for (const { name: group, look, members } of groups) {
    const seen = new Map<string, string>();
    for (const member of members.replaceAll('ex:', '').split(' ')) {
      const { hair } = lookOf(look, slugify(member), 'portrait');
      const alike = `${hair.style} ${hair.colour}`;
      assert.equal(seen.get(alike), undefined, `${group}: ${member}`);
      seen.set(alike, member);
    }
  }
});
