import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpService } from '../../testing/setUpService';

const service = setUpService();

test('artists are searched by name and alias, sorted and paged', async () => {
  const mina = await service.signIn('mina');
  const all = await mina.request('/api/artists?page=0&pageSize=100&sortBy=name&sortOrder=asc');
  const names = all.body.data.map((artist: { name: string }) => artist.name);
  assert.deepEqual(
    names,
    names.toSorted((a: string, b: string) => (a.toLowerCase() < b.toLowerCase() ? -1 : 1)),
  );
  const second = await mina.request('/api/artists?page=1&pageSize=5&sortBy=name&sortOrder=asc');
  assert.deepEqual([second.body.data[0].name, second.body.totalPages], [names[5], Math.ceil(names.length / 5)]);

  const found = async (name: string) =>
    (await mina.request(`/api/artists?name=${encodeURIComponent(name)}`)).body.data.map(
      (artist: { name: string }) => artist.name,
    );
  assert.deepEqual(await found('marble'), ['MARBLE SODA']);
  assert.deepEqual(await found('마블'), ['MARBLE SODA']);
  for (const sign of ['%', '[', '"', '","']) assert.deepEqual(await found(sign), [], sign);
  assert.deepEqual((await mina.request('/api/artists?sortBy=constructor&pageSize=100')).body, all.body);
  const [unit] = (await mina.request('/api/artists?name=soda%20pop')).body.data;
  assert.equal(unit.parents[0].name, 'MARBLE SODA');
});
