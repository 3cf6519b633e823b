import type { Photocard, PhotocardAlbum } from '@/domain/records/photocards';
import { card, link, LOADED } from '../detail/records.testing';
import { buildMemberPhotocardRows } from './rows';

const album = (name: string, releaseDate: string, fields: Partial<PhotocardAlbum> = {}): PhotocardAlbum => ({
  ...link(name),
  releaseDate,
  artists: [],
  ...fields,
});

const outline = (photocards: Photocard[], albumIds?: string[]) =>
  buildMemberPhotocardRows(LOADED, photocards, 2, albumIds).map((row) => {
    if (row.type === 'album-header') return `${row.album.id}: ${row.artistName}`.trim();
    return row.type === 'photocard-row' ? row.photocards.map(({ id }) => id).join(' ') : row.type;
  });

test("an album's cards gather where its first one stands, below its artists or else the card's", () => {
  const tide = album('Tide', '2020-01-01', { artists: [{ name: 'A' }, { name: 'B' }, { name: 'A' }] });
  const moon = album('Moon', '2023-01-01');
  const photocards = [
    card('1', { albums: [tide] }),
    card('2', { albums: [moon], artists: [link('C')] }),
    card('3'),
    card('4', { albums: [tide] }),
    card('5', { albums: [tide] }),
  ];
  expect(outline(photocards)).toEqual(['Tide: A • B', '1 4', '5', 'Moon: C', '2']);
});

test.each([
  ['the latest', [album('A', '2020-01-01'), album('B', '2021-01-01'), album('C', '')], 'B:'],
  ['the first by name', [album('B', '2020-01-01'), album('A', '2020-01-01')], 'A:'],
  ['the first by id', [album('A', '', { id: 'y' }), album('A', '', { id: 'x' })], 'x:'],
])('a card of several albums goes below %s', (_, albums, heading) => {
  expect(outline([card('1', { albums })])).toEqual([heading, '1']);
});

test('in a list of one album, a card of several stands below that one', () => {
  const albums = [album('A', '2020-01-01'), album('B', '2021-01-01')];
  expect(outline([card('1', { albums })], ['A'])).toEqual(['A:', '1']);
});
