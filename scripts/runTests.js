const { buildWeb, generate, install, runTogether } = require('./prepare');

async function runTests() {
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
  // A browser for every second processor keeps most of them busy, and the walks the others.
  await runTogether(
    ['npx', 'playwright', 'test'],
    ['npx', 'jest', '--config', 'phone/jest.config.js', '--maxWorkers=25%'],
  );
}

runTests();
