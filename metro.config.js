const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm');
// The build settings are compiled into the bundle, so a cached module must not outlive a change of them.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp.extra);

module.exports = config;
