module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  return {
    // A worklet carries its source text for the phone's second thread, which a browser doesn't have.
    presets: [['babel-preset-expo', isBrowser ? { worklets: false, reanimated: false } : {}]],
    plugins: isBrowser ? [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] : [],
    // The bundler splits the code at each import(). Jest can't run one, so there it becomes a require().
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
