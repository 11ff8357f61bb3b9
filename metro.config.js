require('tsx/cjs');
const { getDefaultConfig } = require('expo/metro-config');
const { readBuildKeys } = require('./environments/buildKeys');

const config = getDefaultConfig(__dirname);

// The build keys are compiled into the bundle, and the cache wouldn't notice when they change.
config.cacheVersion = JSON.stringify(readBuildKeys(__dirname));

// `npm run gallery` bundles the gallery in place of the app; no build of the app holds it.
if (process.env.GALLERY) {
  config.resolver.resolveRequest = (context, name, platform) => {
    const isEntry = name === './index.ts' && context.originModulePath === `${__dirname}/.`;
    return context.resolveRequest(context, isEntry ? './gallery/index' : name, platform);
  };
}

module.exports = config;
