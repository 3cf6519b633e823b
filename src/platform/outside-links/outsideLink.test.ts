/*
 * Covers both sides of the scheme list. The accepted links are already in normal form, so they
 * come back unchanged.
 */
import { checkOutsideLink } from './outsideLink';

test.each([
  'https://vellumtrove.test/terms/',
  'mailto:help@vellumtrove.test',
  'market://details?id=com.vellumtrove.app',
])('%s is opened', (link) => expect(checkOutsideLink(link)).toBe(link));

test.each(['javascript:alert(1)', 'data:text/html,x', 'file:///etc/hosts'])('%s is refused', (link) =>
  expect(() => checkOutsideLink(link)).toThrow('are not opened'),
);
