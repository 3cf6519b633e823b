/*
 * Covers how catalogue pages are merged when they overlap.
 */
import { mergeCatalogPages } from './catalogItems';

/**
 * The name can differ from the id, which lets the test tell a repeat from the first copy.
 */
const label = (publicId: string, name = publicId) => ({ id: `id of ${publicId}`, publicId, name });

test('a record that a later page repeats stays where and as it first came', () => {
  const pages = [{ data: [label('a'), label('b')] }, { data: [label('c'), label('a', 'repeated')] }];
  expect(mergeCatalogPages({ pages }).map(({ title }) => title)).toEqual(['a', 'b', 'c']);
});
