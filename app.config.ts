import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Vellumtrove',
  slug: 'vellumtrove',
  scheme: 'vellumtrove',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  android: { package: 'com.vellumtrove.app' },
  web: { bundler: 'metro', output: 'single' },
  experiments: { typedRoutes: true },
  plugins: [['expo-router', { root: './src/routes', asyncRoutes: { web: false } }]],
};
export default config;
