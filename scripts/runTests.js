const { readdirSync } = require('node:fs');
const { join } = require('node:path');
const { buildWeb, generate, install, root, run } = require('./prepare');
const { check, jest, playwright, runTogether } = require('./runTogether');

/** Checks the code and runs all unit tests. If they pass, runs these tests of the whole app. */
async function runWith(...testsOfApp) {
  install();
  generate();
  await runTogether(
    jest('--maxWorkers=75%'),
    check('npx', 'tsc', '--noEmit'),
    check('npx', 'biome', 'check', '.'),
    check('npx', 'knip'),
    check('node', 'scripts/checkCompiler.js'),
  );
  prepareBrowser();
  await runTogether(...testsOfApp);
}

function prepareBrowser() {
  require('./chromium').ensureChromium();
  buildWeb();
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
    prepareBrowser();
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
if (words.join() === '--all') {
  // The browsers, one for every second processor, keep most processors busy. The phone walks use the rest.
  runWith(playwright(), jest('--config', 'phone/jest.config.js', '--maxWorkers=25%'));
} else if (words.length) runSome(words);
else runWith(playwright('--grep', '@tour'));
