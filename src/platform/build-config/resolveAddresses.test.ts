import { resolveAddresses } from './resolveAddresses';

const config = { apiUrl: '/api', basePath: '/api/auth', flagBaseUrl: 'https://flags.test' };

test('only relative addresses move to the page’s origin', () => {
  expect(resolveAddresses(config, 'http://127.0.0.1:8080')).toEqual({ ...config, apiUrl: 'http://127.0.0.1:8080/api' });
});

test('without an origin they count as missing', () => {
  expect(resolveAddresses(config, undefined)).toEqual({ ...config, apiUrl: undefined });
});
