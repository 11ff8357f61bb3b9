// What `npm start` and `npm test` need on any machine. Uses no library, since none is installed at first.
const { spawnSync } = require('node:child_process');
const { createHash } = require('node:crypto');
const {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  statSync,
  writeFileSync,
} = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');
const stamps = join(root, 'node_modules', '.stamps');

const BUILD_FILES = [
  'src',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'scripts/splitSharedCode.js',
  'environments',
  'assets',
  'public',
  'package-lock.json',
  'patches',
];

function run(command, args, { failure, ...options } = {}) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: 'inherit', ...options });
  if (error) throw error;
  if (status === 0) return;
  if (failure) console.error(failure);
  process.exit(status ?? 1);
}

/** Runs a step, and names it if it fails, because its own last lines may not. */
function runStep(command, args, options) {
  const failure = `\nFailed. To run it alone:\n  ${[command, ...args].join(' ')}`;
  run(command, args, { ...options, failure });
}

/** Runs a step only when the files that it reads or writes have changed since it last succeeded. */
function onceFor(step, { reads, writes = [] }, action) {
  const stamp = join(stamps, step);
  const given = fingerprintOf(reads);
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === given + fingerprintOf(writes)) return;
  action();
  mkdirSync(stamps, { recursive: true });
  // `given` is from before the step, so an input that was edited meanwhile makes the step run again.
  writeFileSync(stamp, given + fingerprintOf(writes));
}

function fingerprintOf(files) {
  const hash = createHash('sha1');
  const add = (path) => {
    const file = join(root, path);
    const entry = statSync(file, { throwIfNoEntry: false });
    // No build contains tests, so a changed test needs no new one.
    if (!entry || path.includes('.test.')) return;
    if (entry.isDirectory()) {
      for (const name of readdirSync(file).sort()) add(join(path, name));
    } else {
      hash.update(`${path}:${entry.size}:${entry.mtimeMs}\n`);
    }
  };
  files.forEach(add);
  return hash.digest('hex');
}

function install() {
  onceFor('install', { reads: ['package-lock.json', 'patches'] }, () => {
    console.log('Installing the libraries …');
    runStep('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  });
}

function generate() {
  const messages = { reads: ['proto', 'buf.gen.yaml', 'buf.yaml'], writes: ['src/messages'] };
  onceFor('messages', messages, () => runStep('npm', ['run', '--silent', 'generate:messages']));
  // Besides the types that the generator writes, src holds the documents that it reads.
  const types = { reads: ['schema.graphql', 'codegen.ts'], writes: ['src'] };
  onceFor('types', types, () => runStep('npm', ['run', '--silent', 'generate:types']));
}

/** Builds the app for the browser into dist/web. */
function buildWeb() {
  const environment = process.env.APP_ENVIRONMENT ?? 'simulator';
  onceFor(`web-${environment}`, { reads: BUILD_FILES, writes: ['dist/web'] }, () => {
    console.log('Building the app …');
    runStep('npx', ['expo', 'export', '--platform', 'web', '--output-dir', 'dist/web'], {
      env: { ...process.env, EXPO_NO_TELEMETRY: '1', CI: '1' },
      stdio: ['ignore', 'ignore', 'inherit'],
    });
  });
}

module.exports = { buildWeb, generate, install, root, run };
