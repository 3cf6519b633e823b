import type { ExpoConfig } from 'expo/config';
import alternateIcons from './assets/face/alternates.json';
import { version } from './package.json';

const env = process.env;

/** What the app reads at run time. Addresses that begin with "/" lie on the web build's own origin. */
const extra = {
  appEnv: env.APP_ENV ?? 'development',
  apiUrl: env.API_URL ?? '/api',
  basePath: env.BASE_PATH ?? '/api/auth',
  version,
  localDevelopment: env.LOCAL_DEVELOPMENT === 'true',
  marketingSiteUrl: env.MARKETING_SITE_URL ?? 'https://vellumtrove.test',
  statusPageUrl: env.STATUS_PAGE_URL ?? 'https://status.vellumtrove.test',
  followXUrl: env.FOLLOW_X_URL,
  followInstagramUrl: env.FOLLOW_INSTAGRAM_URL,
  followTikTokUrl: env.FOLLOW_TIKTOK_URL,
  followDiscordUrl: env.FOLLOW_DISCORD_URL,
  flagBaseUrl: env.FLAG_BASE_URL ?? '/flags',
  crashReporterAddress: env.CRASH_REPORTER_ADDRESS,
  analyticsKey: env.ANALYTICS_KEY,
  analyticsHost: env.ANALYTICS_HOST,
  pushProjectId: env.PUSH_PROJECT_ID,
};

const launcherIcons = Object.fromEntries(
  Object.entries(alternateIcons).map(([name, { background }]) => {
    const foregroundImage = `./assets/face/alternate/${name.toLowerCase()}-foreground.png`;
    return [name, { android: { foregroundImage, backgroundColor: background } }];
  }),
);

const config: ExpoConfig = {
  name: 'Vellumtrove',
  slug: 'vellumtrove',
  scheme: 'vellumtrove',
  version,
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './assets/face/icon.png',
  android: {
    package: 'com.vellumtrove.app',
    googleServicesFile: env.GOOGLE_SERVICES_FILE,
    blockedPermissions: [
      // The project template asks for it; the app never draws over others.
      'android.permission.SYSTEM_ALERT_WINDOW',
      // The media library asks for it; the app only adds pictures there, and picks through the system's own picker.
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
    ],
    adaptiveIcon: {
      foregroundImage: './assets/face/adaptive-foreground.png',
      backgroundImage: './assets/face/adaptive-background.png',
      monochromeImage: './assets/face/adaptive-monochrome.png',
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/face/favicon.png' },
  plugins: [
    ['expo-router', { root: env.ROUTES_ROOT ?? './src/routes', asyncRoutes: { web: false }, sitemap: false }],
    [
      'expo-splash-screen',
      {
        image: './assets/face/splash.png',
        imageWidth: 160,
        backgroundColor: '#ffffff',
        dark: { image: './assets/face/splash.png', backgroundColor: '#111111' },
      },
    ],
    ['expo-navigation-bar', { enforceContrast: false }],
    // Left to themselves, these two ask for the microphone and for all photos, videos and music.
    ['expo-image-picker', { microphonePermission: false }],
    ['expo-media-library', { granularPermissions: [] }],
    ['expo-notifications', { icon: './assets/face/adaptive-monochrome.png', defaultChannel: 'default' }],
    ['@howincodes/expo-dynamic-app-icon', launcherIcons],
    'expo-localization',
    'expo-secure-store',
    'expo-web-browser',
    '@react-native-community/datetimepicker',
  ],
  extra,
};

export default config;
