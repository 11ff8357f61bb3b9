// Compiles the app's own code as the bundler does for a release: with the React Compiler, and so that
// a module runs when it is first used.
const { createHash } = require('node:crypto');
const { readFileSync } = require('node:fs');
const { template, transformFromAstSync, transformSync } = require('@babel/core');

const RECIPE = [__filename, '../../babel.config.js', '../../package-lock.json']
  .reduce((hash, file) => hash.update(readFileSync(require.resolve(file))), createHash('sha1'))
  .digest('hex');

/** As in the bundle, a module requires these at its top and not where it first uses them. */
const NEVER_INLINED = ['react', 'react/jsx-runtime', 'react-compiler-runtime', 'react-native'];

/**
 * Remembers what a module has required, since it requires the same again at each use, which is slow in
 * Jest. Adds no line to the code, so that the source map still fits.
 */
const KNOWN_MODULES =
  'const $find = require, $known = {}; require = (name) => ($known[name] ??= $find(name)); ';

const importAsRequire = () => ({
  visitor: {
    CallExpression(call) {
      if (call.node.callee.type !== 'Import') return;
      call.replaceWith(template.expression.ast`Promise.resolve().then(() =>
        require('@babel/runtime/helpers/interopRequireWildcard')(require(${call.node.arguments[0]})))`);
    },
  },
});

function compile(source, filename, { transformerConfig: { platform } }) {
  // biome-ignore lint/correctness/noUndeclaredDependencies: it has to be the bundler that Expo brings.
  const bundler = require('@expo/metro-config/build/transform-worker/metro-transform-worker');
  const compiled = transformSync(source, {
    filename,
    envName: 'production',
    ast: true,
    code: false,
    caller: {
      name: 'metro',
      bundler: 'metro',
      engine: 'hermes',
      platform,
      isDev: false,
      supportsStaticESM: true,
      supportsReactCompiler: true,
    },
  });
  const { ast } = bundler.applyImportSupport(compiled.ast, {
    filename,
    options: {
      experimentalImportSupport: true,
      inlineRequires: true,
      nonInlinedRequires: NEVER_INLINED,
    },
  });
  const { code, map } = transformFromAstSync(ast, source, {
    filename,
    configFile: false,
    sourceMaps: true,
    plugins: [importAsRequire],
  });
  return { code: KNOWN_MODULES + code, map };
}

module.exports = {
  process: compile,
  getCacheKey: (source, filename, { transformerConfig: { platform } }) =>
    createHash('sha1').update([RECIPE, platform, filename, source].join('\0')).digest('hex'),
};
