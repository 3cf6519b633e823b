import { buildLegalUrl, LEGAL_PATHS } from './legal';

test.each([
  ['https://site.test', 'https://site.test/terms/'],
  ['https://site.test/', 'https://site.test/terms/'],
  ['https://site.test//', 'https://site.test//terms/'],
  ['', '/terms/'],
])('the terms of %j are at %j', (site, address) => {
  expect(buildLegalUrl(site, LEGAL_PATHS.terms)).toBe(address);
});
