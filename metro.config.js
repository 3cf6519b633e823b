const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm');
// The build settings are compiled into the bundle, so a cached module must not outlive a change of them.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp.extra);

// zod brings its messages in dozens of languages, which the app never shows. The English ones come by another way.
const isZodLocales = (importer, name) =>
  /node_modules[/\\]zod[/\\]/.test(importer) && /\/locales\/index\.c?js$/.test(name);
config.resolver.resolveRequest = (context, name, platform) =>
  isZodLocales(context.originModulePath, name) ? { type: 'empty' } : context.resolveRequest(context, name, platform);

module.exports = config;
