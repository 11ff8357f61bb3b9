// Names the components and hooks that the React Compiler leaves as they are. The build says nothing
// of them, and they redraw more than the code around them expects.
//
//   node scripts/checkCompiler.js [files or folders]
//
// A function that has to stay uncompiled begins with its reason:
//
//   'use no memo'; // The reason.
const { readdirSync, readFileSync, statSync } = require('node:fs');
const { join, relative } = require('node:path');
const { transformSync } = require('@babel/core');

const root = join(__dirname, '..');

const SOURCE = /(?<!\.test|\.d)\.tsx?$/;
// The compiler takes up only functions that draw or call a hook.
const DRAWS_OR_CALLS_HOOK = /\buse[A-Z0-9(]|<\/|\/>/;
const OPT_OUT = /^use no (memo|forget)$/;
const FAILURES = ['CompileError', 'PipelineError'];

function sourcesIn(path) {
  const files = statSync(path).isDirectory()
    ? readdirSync(path, { recursive: true }).map((name) => join(path, name))
    : [path];
  return files.filter((file) => SOURCE.test(file));
}

/** What the compiler skips in one file, as `{ line, name, cause }`. */
function skippedIn(filename) {
  const code = readFileSync(filename, 'utf8');
  if (!DRAWS_OR_CALLS_HOOK.test(code)) return [];

  const lines = code.split('\n');
  const names = new Map();
  const optedOut = [];
  const skipped = [];

  const survey = {
    Function({ node, parent }) {
      names.set(node.loc.start.index, (node.id ?? parent.id)?.name);
    },
    Directive({ node, parentPath }) {
      if (!OPT_OUT.test(node.value.value)) return;
      const { line, column } = node.loc.end;
      optedOut.push(parentPath.isProgram() ? parentPath.node : parentPath.parent);
      if (!/\/\/\s*\S/.test(lines[line - 1].slice(column))) {
        const name = names.get(parentPath.parent.loc.start.index);
        skipped.push({ line, name, cause: `'${node.value.value}' gives no reason` });
      }
    },
  };

  function logEvent(_file, { kind, fnLoc, detail, data }) {
    if (!FAILURES.includes(kind)) return;
    const { index, line } = fnLoc?.start ?? { index: 0, line: 1 };
    if (optedOut.some(({ start, end }) => start <= index && index < end)) return;
    skipped.push({
      line: detail?.primaryLocation?.()?.start?.line ?? line,
      name: names.get(index),
      cause: detail?.reason ?? data,
    });
  }

  transformSync(code, {
    filename,
    babelrc: false,
    configFile: false,
    code: false,
    parserOpts: { plugins: filename.endsWith('x') ? ['typescript', 'jsx'] : ['typescript'] },
    plugins: [
      { visitor: { Program: (program) => program.traverse(survey) } },
      [require.resolve('babel-plugin-react-compiler'), { target: '19', logger: { logEvent } }],
    ],
  });
  return skipped;
}

const paths = process.argv.length > 2 ? process.argv.slice(2) : [join(root, 'src')];
const findings = new Set(
  paths
    .flatMap(sourcesIn)
    .flatMap((file) =>
      skippedIn(file).map(
        ({ line, name = '(unnamed)', cause }) =>
          `${relative(root, file)}:${line} ${name}: ${cause}`,
      ),
    ),
);

if (findings.size > 0) {
  console.error(`The React Compiler skips:\n\n${[...findings].join('\n')}\n`);
  console.error("Mend each, or begin it with: 'use no memo'; // the reason");
  process.exitCode = 1;
}
