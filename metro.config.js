require('tsx/cjs');
const { getDefaultConfig } = require('expo/metro-config');
const { readBuildKeys } = require('./environments/buildKeys');

const config = getDefaultConfig(__dirname);

// The build keys are compiled into the bundle, and the cache wouldn't notice when they change.
config.cacheVersion = JSON.stringify(readBuildKeys(__dirname));

// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// What several screens share isn't needed by the first one: the page runs it last, and `import()`
// waits for it.
config.transformer.asyncRequireModulePath = `${__dirname}/src/platform/import`;
const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = async (...build) => {
  const bundle = await serialize(...build);
  for (const { metadata } of bundle.artifacts ?? []) {
    metadata.requires = metadata.requires?.filter((file) => !file.includes('/__common-'));
  }
  return bundle;
};

const { ENTRY } = process.env;
const isEntry = (context, name) =>
  name === './index.ts' && context.originModulePath === `${__dirname}/.`;

config.resolver.resolveRequest = (context, name, platform) => {
  let wanted = name;
  // The gallery and the benchmarks bundle an entry of their own; no build of the app holds it.
  if (ENTRY && isEntry(context, name)) wanted = ENTRY;
  if (platform === 'web' && name === 'react-native-keyboard-controller') {
    wanted = `${__dirname}/src/platform/browserKeyboard`;
  }
  return context.resolveRequest(context, wanted, platform);
};

module.exports = config;
