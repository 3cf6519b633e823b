// React Native's resolver and Reanimated's, chained: without the second, Reanimated's mock throws.
const rn = require('@react-native/jest-preset/jest/resolver.js');
const reanimated = require('react-native-reanimated/jest/resolver');
module.exports = (request, options) =>
  reanimated(request, {
    ...options,
    defaultResolver: (r, o) => rn(r, { ...o, defaultResolver: options.defaultResolver }),
  });
