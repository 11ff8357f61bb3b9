const { buildWeb, generate, install, run } = require('./prepare');

install();
generate();
run('npx', ['tsc', '--noEmit']);
run('npx', ['biome', 'check', '.']);
run('npx', ['knip']);
run('node', ['scripts/checkCompiler.js']);
run('npx', ['jest', '--silent']);
run('npx', ['jest', '--config', 'phone/jest.config.js']);
require('./chromium').ensureChromium();
buildWeb();
run('npx', ['playwright', 'test']);
