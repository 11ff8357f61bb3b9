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

// The page's own script holds the first screen alone. What several other screens share is fetched by
// the first `import()`, which finds its address in the page.
config.transformer.asyncRequireModulePath = `${__dirname}/src/platform/import`;
const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = async (...build) => {
  const bundle = await serialize(...build);
  const shared = bundle.artifacts?.find(({ filename }) => filename.includes('/__common-'));
  if (shared) {
    shared.metadata.isAsync = true;
    const source = `<meta name="shared-code" content="/${shared.filename}" />`;
    bundle.artifacts.push({ type: 'css-external', filename: 'shared-code', metadata: {}, source });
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
