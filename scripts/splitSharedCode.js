// The bundler puts all that any two `import()`s share into one script, which the page loads before its
// own: the sign-in screen would wait for the parts of every later screen. This step of the browser's
// build cuts that script up, by library and by folder, and writes into the page which parts each
// `import()` needs. src/platform/browserImport.js fetches them.
const { createHash } = require('node:crypto');
const path = require('node:path');

const LIBRARY = /.*\/node_modules\/((?:@[^/]+\/)?[^/]+)/;
const FOLDER = /.*\/src\/((?:[^/]+\/screens\/)?[^/]+)/;

/** "luxon", "ui-kit", "gen3", "legacy-screens-home" */
const partOf = (file) =>
  ((LIBRARY.exec(file) ?? FOLDER.exec(file))?.[1] ?? 'app').replace('@', '').replace(/\W/g, '-');

const importsOf = (module, { isLazy }) =>
  [...(module?.dependencies.values() ?? [])]
    .filter(({ absolutePath, data }) => absolutePath && Boolean(data.data.asyncType) === isLazy)
    .map(({ absolutePath }) => absolutePath);

/** A module and all that it can't run without. */
function neededBy(file, modules) {
  const needed = new Set([file]);
  for (const next of needed) {
    for (const imported of importsOf(modules.get(next), { isLazy: false })) needed.add(imported);
  }
  return [...needed];
}

/** Returns a script for each part, by the part's name. */
function cut(script, idOf) {
  const files = script.metadata.modulePaths.toSorted((a, b) => idOf(a) - idOf(b));
  const [code, ...comments] = script.source.split(/^(?=\/\/# )/m);
  const definitions = code.split(/^(?=__d\()/m);
  if (definitions.length !== files.length) {
    throw new Error('The shared script is no longer a plain list of modules.');
  }
  const names = files.map(partOf);
  const scriptOf = (name) => {
    // The other modules leave empty lines, so that the source map of the whole fits each part.
    const own = definitions.map((text, at) =>
      names[at] === name ? text : text.replace(/[^\n]+/g, ''),
    );
    const source = [...own, ...comments].join('');
    const hash = createHash('md5').update(source).digest('hex');
    const filename = `${path.posix.dirname(script.filename)}/shared-${name}-${hash}.js`;
    return { ...script, filename, source, metadata: { isAsync: true } };
  };
  return new Map([...new Set(names)].map((name) => [name, scriptOf(name)]));
}

function splitSharedCode(bundle, { dependencies: modules }, { createModuleId }) {
  const script = bundle.artifacts?.find(({ filename }) => /\/__common-\w+\.js$/.test(filename));
  // A phone's build and the development server make no shared script.
  if (!script) return bundle;

  const parts = cut(script, createModuleId);
  const names = [...parts.keys()];
  const shared = new Set(script.metadata.modulePaths);
  const lazy = [...modules.values()].flatMap((module) => importsOf(module, { isLazy: true }));
  const needs = {};
  for (const file of new Set(lazy)) {
    const needed = neededBy(file, modules).filter((each) => shared.has(each));
    needs[createModuleId(file)] = [...new Set(needed.map((each) => names.indexOf(partOf(each))))];
  }

  const addresses = [...parts.values()].map(({ filename }) => `/${filename}`);
  const table = {
    // Expo writes only this kind of artifact into the page's head as it stands.
    type: 'css-external',
    filename: 'shared-code',
    metadata: {},
    source: `<script type="application/json" id="shared-code">${JSON.stringify({ addresses, needs })}</script>`,
  };
  const others = bundle.artifacts.filter((artifact) => artifact !== script);
  for (const { metadata } of others) {
    metadata.requires &&= metadata.requires.filter((filename) => filename !== script.filename);
  }
  return { ...bundle, artifacts: [...others, ...parts.values(), table] };
}

module.exports = { splitSharedCode };
