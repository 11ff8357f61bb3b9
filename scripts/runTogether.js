// Runs tests and checks side by side. The last lines name the tests that passed only at their second try,
// and what failed, with the commands that run it alone.
const { spawn } = require('node:child_process');
const { once } = require('node:events');
const { existsSync, mkdirSync, readFileSync, rmSync } = require('node:fs');
const { join, relative } = require('node:path');
const { root } = require('./prepare');

const reports = join(root, 'node_modules', '.reports');

const check = (...command) => ({ command });

function jest(...options) {
  return {
    command: ['npx', 'jest', ...options],
    reportTo: (file) => ['--silent', '--json', `--outputFile=${file}`],
    testsIn: ({ testResults }) =>
      testResults.flatMap(({ name, status, assertionResults }) =>
        // The file itself stands for what fails outside its tests.
        [{ status }, ...assertionResults].map((test) => ({
          alone: `npm test -- ${relative(root, name)}`,
          title: test.fullName,
          hasFailed: test.status === 'failed',
        })),
      ),
  };
}

function playwright(...options) {
  return {
    command: ['npx', 'playwright', 'test', ...options],
    // The file's name is in PLAYWRIGHT_JSON_OUTPUT_FILE.
    reportTo: () => ['--retries=1', '--reporter=list,json'],
    testsIn: ({ suites }) =>
      suites.flatMap(specsIn).map(({ file, title, tests }) => ({
        alone: `npm test -- e2e/${file}`,
        title,
        hasFailed: tests.some(({ status }) => status === 'unexpected'),
        hadSecondTry: tests.some(({ status }) => status === 'flaky'),
      })),
  };
}

const specsIn = ({ specs, suites = [] }) => [
  ...specs,
  ...suites.flatMap((suite) =>
    // Some groups of tests have no title.
    specsIn(suite).map((spec) => ({ ...spec, title: `${suite.title} ${spec.title}`.trim() })),
  ),
];

/** The first command prints as it works, the others once they have ended. If one fails, the run ends here. */
async function runTogether(...commands) {
  rmSync(reports, { recursive: true, force: true });
  mkdirSync(reports);
  const tests = (await Promise.all(commands.map(runOne))).flat();
  const secondTries = tests.filter(({ hadSecondTry }) => hadSecondTry);
  const failures = tests.filter(({ hasFailed }) => hasFailed);
  list('Passed only at the second try', secondTries);
  list('Failed. To run it alone', failures);
  if (failures.length) process.exit(1);
}

async function runOne({ command, reportTo = () => [], testsIn }, place) {
  const report = join(reports, `${place}.json`);
  const [program, ...args] = [...command, ...reportTo(report)];
  const child = spawn(program, args, {
    cwd: root,
    env: { ...process.env, PLAYWRIGHT_JSON_OUTPUT_FILE: report },
    stdio: place ? 'pipe' : 'inherit',
  });
  const written = [];
  for (const stream of [child.stdout, child.stderr]) {
    stream?.on('data', (text) => written.push(text));
  }
  const [status] = await once(child, 'close');
  process.stdout.write(Buffer.concat(written));
  const tests = existsSync(report) ? testsIn(JSON.parse(readFileSync(report, 'utf8'))) : [];
  if (status === 0 || tests.some(({ hasFailed }) => hasFailed)) return tests;
  return [...tests, { alone: command.join(' '), hasFailed: true }];
}

function list(heading, tests) {
  if (tests.length) console.log(`\n${heading}:`);
  for (const command of new Set(tests.map(({ alone }) => alone))) {
    const titles = tests.flatMap(({ alone, title }) => (alone === command && title ? title : []));
    console.log([`  ${command}`, ...new Set(titles)].join('\n    '));
  }
}

module.exports = { check, jest, playwright, runTogether };
