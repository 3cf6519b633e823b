module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  // Its block scoping must stay: the phone's compiler gives all rounds of a loop one variable, so that a function made
  // in an early round would find the values of the last.
  if (!isWeb) return { presets: ['babel-preset-expo'] };
  // In the browser animations run as plain functions: what the phone's animation thread needs of them stays out.
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
  };
};
