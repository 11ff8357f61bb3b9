const { existsSync, readdirSync, readFileSync } = require('node:fs');
const { join } = require('node:path');
const { buildWeb, generate, install, root, run, runTogether } = require('./prepare');

const journeyReport = join(root, 'test-results', 'journeys.json');

async function runAll() {
  install();
  generate();
  await runTogether(
    ['npx', 'jest', '--silent'],
    ['npx', 'tsc', '--noEmit'],
    ['npx', 'biome', 'check', '.'],
    ['npx', 'knip'],
    ['node', 'scripts/checkCompiler.js'],
  );
  require('./chromium').ensureChromium();
  buildWeb();
  process.env.PLAYWRIGHT_JSON_OUTPUT_FILE = journeyReport;
  // The last lines of the run, whether it fails or not.
  process.once('exit', nameSecondTries);
  // The browsers, one for every second processor, keep most processors busy. The phone walks use the rest.
  await runTogether(
    ['npx', 'playwright', 'test', '--retries=1', '--reporter=list,json'],
    ['npx', 'jest', '--config', 'phone/jest.config.js', '--maxWorkers=25%'],
  );
}

/** Names the journeys that failed, and passed when they were run again. */
function nameSecondTries() {
  if (!existsSync(journeyReport)) return;
  const listTests = ({ suites = [], specs = [] }) => [...suites.flatMap(listTests), ...specs];
  const names = listTests(JSON.parse(readFileSync(journeyReport, 'utf8')))
    .filter(({ tests }) => tests.some(({ status }) => status === 'flaky'))
    .map(({ file, line, title }) => `  e2e/${file}:${line} ${title}`);
  if (names.length) console.log(`Passed only at the second try:\n${names.join('\n')}`);
}

/** Runs the tests that have all of these words in their paths, and prepares only what they need. */
function runSome(words) {
  const paths = testPaths().filter((path) =>
    words.every((word) => path.toLowerCase().includes(word.toLowerCase())),
  );
  if (!paths.length) {
    console.error(`No test has ${words.map((word) => `"${word}"`).join(' and ')} in its path.`);
    process.exit(1);
  }
  const [unitTests, phoneWalks, journeys] = ['.test.', '.phone.', '.spec.'].map((kind) =>
    paths.filter((path) => path.includes(kind)),
  );
  install();
  generate();
  if (unitTests.length) run('npx', ['jest', '--runTestsByPath', ...unitTests]);
  if (phoneWalks.length) {
    run('npx', ['jest', '--config', 'phone/jest.config.js', '--runTestsByPath', ...phoneWalks]);
  }
  if (journeys.length) {
    require('./chromium').ensureChromium();
    buildWeb();
    run('npx', ['playwright', 'test', ...journeys]);
  }
}

function testPaths() {
  return readdirSync(root, { withFileTypes: true })
    .filter((entry) => entry.isDirectory() && entry.name !== 'node_modules')
    .flatMap(({ name }) =>
      readdirSync(join(root, name), { recursive: true }).map((path) => join(name, path)),
    )
    .filter((path) => /\.(test|phone|spec)\.tsx?$/.test(path));
}

const words = process.argv.slice(2);
if (words.length) runSome(words);
else runAll();
