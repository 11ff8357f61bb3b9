require('tsx/cjs');
const { getDefaultConfig } = require('expo/metro-config');
const { readBuildKeys, requireServicesOrigin } = require('./environments/buildKeys');
const { splitSharedCode } = require('./scripts/splitSharedCode');

const config = getDefaultConfig(__dirname);
const buildKeys = readBuildKeys(__dirname);

// The build keys are compiled into the bundle, and the cache wouldn't notice when they change.
config.cacheVersion = JSON.stringify(buildKeys);

config.transformer.getTransformOptions = async (_entries, { platform }) => {
  if (platform === 'android' || platform === 'ios') requireServicesOrigin(buildKeys);
  // A module runs when it is first used, not when the app starts.
  return { transform: { experimentalImportSupport: true, inlineRequires: true } };
};

// In a browser each `import()` fetches the code that it needs and no more, and tries again if it fails.
config.transformer.asyncRequireModulePath = `${__dirname}/src/platform/import`;
const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = async (entry, preModules, graph, options) =>
  splitSharedCode(await serialize(entry, preModules, graph, options), graph, options);

const { ENTRY, LARGEST_TYPE } = process.env;
const isEntry = (context, name) =>
  name === './index.ts' && context.originModulePath === `${__dirname}/.`;

// Each comes in two module formats, and the bundle would hold both: twice the code, two sets of state.
const singleCopy = ['@reduxjs/toolkit', 'immer', 'redux', 'reselect'];

config.resolver.resolveRequest = (context, name, platform) => {
  let wanted = name;
  // The gallery and the benchmarks bundle an entry of their own; no build of the app holds it.
  if (ENTRY && isEntry(context, name)) wanted = ENTRY;
  if (platform === 'web' && name === 'react-native-keyboard-controller') {
    wanted = `${__dirname}/src/platform/browserKeyboard`;
  }
  // Draws text as a phone does at its largest text size. A browser's own text never grows.
  if (LARGEST_TYPE && name === 'react-native-web/dist/exports/Text') {
    wanted = `${__dirname}/e2e/largest-type/Text`;
  }
  const asked = singleCopy.includes(name) ? { ...context, isESMImport: true } : context;
  return context.resolveRequest(asked, wanted, platform);
};

module.exports = config;
